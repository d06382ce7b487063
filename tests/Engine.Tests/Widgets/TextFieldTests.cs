using System.Numerics;
using Velkor.Engine;
using Velkor.Engine.Input;
using Velkor.Engine.Nodes;
using Velkor.Engine.Text;
using Velkor.Engine.Widgets;
using static Velkor.Engine.Build;

namespace Engine.Tests.Widgets;

public sealed class TextFieldTests : IDisposable
{
    readonly Headless _game = new();
    readonly TextField _field = TextField("Name", new TextStyle());
    readonly TextField _other = TextField("Town", new TextStyle());

    public TextFieldTests()
    {
        Column(_field, _other).Size(600, 300).Parent = App.Scenes.Active.Root;
        _game.Frame();
        _game.Tap(_field);
    }

    /// <summary>Keys are separated by spaces: "^" holds Control and "+" Shift; the rest is typed, with "_" for a space.</summary>
    [Theory]
    [InlineData("one_two ^Left x", "one_xtwo")]
    [InlineData("one_two ^Backspace", "one_")]
    [InlineData("one Left Left +Right +Right Backspace", "o")]
    [InlineData("one Home Delete", "ne")]
    [InlineData("one ^A two", "two")]
    [InlineData("one_two Home ^+Right ^X End ^V ^V", "_twooneone")]
    [InlineData("a😀 Left Left b Right Backspace", "b😀")]
    public void Keys_edit_the_text(string keys, string expected)
    {
        foreach (var key in keys.Split(' ')) Press(key);
        Assert.Equal(expected, _field.Text.Replace(' ', '_'));
    }

    [Theory]
    [InlineData("one Enter two Up x", "onex|two")]
    [InlineData("one Enter two Home x", "one|xtwo")]
    [InlineData("one Enter two Up Up x", "xone|two")]
    [InlineData("one Enter two Up Home +Down Delete", "two")]
    [InlineData("wide_wide_wide_wide_wide_wide_wide_wide Up x End y", "wide_wide_widex_wide_widey_wide_wide_wide")]
    public void Keys_edit_the_text_across_the_lines_of_a_multiline_field(string keys, string expected)
    {
        _field.IsMultiline = true;
        foreach (var key in keys.Split(' ')) Press(key);
        Assert.Equal(expected, _field.Text.Replace(' ', '_').Replace('\n', '|'));
    }

    [Fact]
    public void The_mouse_wheel_scrolls_a_multiline_field_by_three_lines_until_the_player_types()
    {
        _field.IsMultiline = true;
        foreach (var key in "a Enter b Enter c Enter d Enter e".Split(' ')) Press(key);
        Scroll();
        _game.Tap(_field);
        Press("x");
        Assert.Equal("a\nbx\nc\nd\ne", _field.Text);

        foreach (var key in "Down Down Down".Split(' ')) Press(key);
        Scroll();
        Press("y");
        _game.Draw().Dispose();
        _game.Tap(_field);
        Press("z");
        Assert.Equal("a\nbx\nc\nd\neyz", _field.Text);

        void Scroll()
        {
            _game.Draw().Dispose();
            App.Pointer.Scroll(new(0, Pointer.WheelStep));
            _game.Run(1);
        }
    }

    [Fact]
    public void A_double_click_selects_a_word_and_a_third_click_keeps_it_selected()
    {
        Press("one_two");
        var start = new Vector2(_field.Node.ScreenRect.Left + 50, _field.Node.ScreenRect.Center.Y);
        for (var i = 0; i < 3; i++)
        {
            _game.Tap(start);
            _game.Run(0.2);
        }

        Press("three");
        Assert.Equal("three two", _field.Text);
    }

    [Fact]
    public void Typing_replaces_a_suggestion_but_not_the_players_own_text()
    {
        _field.Text = _field.Suggestion = "Player 7";
        foreach (var text in new[] { "An", "n" })
        {
            _field.Unfocus();
            _game.Run(1);
            _game.Tap(new Vector2(_field.Node.ScreenRect.Right - 5, _field.Node.ScreenRect.Center.Y));
            Press(text);
        }

        Assert.Equal("Ann", _field.Text);
    }

    [Fact]
    public void Typing_is_limited_to_accepted_characters_and_the_maximum_length()
    {
        var changes = new List<string>();
        _field.Changed += changes.Add;
        (_field.MaxLength, _field.Accepts) = (4, char.IsDigit);
        foreach (var text in new[] { "1a2", "b", "3456" }) Press(text);
        Assert.Equal(["12", "1234"], changes);
    }

    [Fact]
    public void Focus_follows_Tab_Enter_and_clicks()
    {
        var submitted = "";
        _other.Submitted += text => submitted = text;
        Press("Tab");
        Press("Rio");
        Assert.Equal((false, true, "Rio"), (_field.IsFocused, _other.IsFocused, _other.Text));
        Press("Enter");
        Assert.Equal(("Rio", false), (submitted, App.Keyboard.WantsText));

        _game.Tap(_other);
        _game.Tap(_field);
        Assert.True(_field.IsFocused && App.Keyboard.WantsText);
        _game.Tap(new Vector2(5, 5));
        Assert.False(_field.IsFocused || App.Keyboard.WantsText);
    }

    [Fact]
    public void A_double_click_on_a_button_does_not_focus_the_field_that_takes_its_place()
    {
        Button button = null!;
        button = Button(new Node("Send code").Fill(), () =>
        {
            button.Node.Destroy();
            _field.Focus();
        });
        button.Node.Parent = App.Scenes.Active.Root;
        for (var press = 0; press < 2; press++) _game.Tap(_other.Node.ScreenRect.Center);
        Assert.Equal((true, false), (_field.IsFocused, _other.IsFocused));
    }

    [Fact]
    public void A_button_can_return_the_focus_to_the_field_even_on_a_quick_tap()
    {
        var button = Button(new Node("Eye").Size(50, 50), () => _field.Focus()).Node;
        button.Parent = App.Scenes.Active.Root;
        var center = button.ScreenRect.Center;
        // A tap on a trackpad begins and ends within one frame.
        App.Pointer.Press(center);
        App.Pointer.Release(center);
        _game.Run(0.1);
        Assert.True(_field.IsFocused);
    }

    [Fact]
    public void A_button_is_pressed_even_if_it_moves_when_the_field_loses_focus()
    {
        var error = _other.Node;
        error.Active = false;
        _field.FocusChanged += isFocused => error.Active = !isFocused;
        var presses = 0;
        var button = Button(new Node("Close").Size(600, 50), () => presses++).Node;
        button.Parent = _field.Node.Parent;
        _game.Frame();
        _game.Tap(button);
        Assert.Equal((1, true), (presses, error.Active));
    }

    public void Dispose() => _game.Dispose();

    void Press(string key)
    {
        var (control, shift) = (key.Contains('^'), key.Contains('+'));
        if (control) App.Keyboard.Press(Key.Control);
        if (shift) App.Keyboard.Press(Key.Shift);
        var name = key.Trim('^', '+');
        if (Enum.GetNames<Key>().Contains(name)) App.Keyboard.Press(Enum.Parse<Key>(name));
        else App.Keyboard.Type(key.Replace('_', ' '));
        App.Keyboard.Release(Key.Control);
        App.Keyboard.Release(Key.Shift);
        _game.Frame();
    }
}
