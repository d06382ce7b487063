using System.Globalization;
using Velkor.Engine.Layout;

namespace Velkor.Zentrix.Account.Screens;

/// <summary>The form fields of the account screens, each with its validation.</summary>
static class Fields
{
    const int MaxCodeLength = 9;
    const int MaxNameLength = 16;

    // Hangul fillers, which Unicode classifies as letters although they are invisible.
    const string BlankLetters = "\u115F\u1160\u3164\uFFA0";

    public static FormField Email(string text = "")
    {
        var field = FormField("Account.Email");
        field.Rule = text => EmailAddress.IsValid(text) ? null : "Account.Email.Wrong";
        field.Input.Accepts = letter => !char.IsWhiteSpace(letter);
        field.Text = text;
        return field;
    }

    /// <summary>For a code from an email.</summary>
    public static FormField Code()
    {
        var field = FormField("Account.Code");
        (field.Input.Accepts, field.Input.MaxLength) = (char.IsAsciiDigit, MaxCodeLength);
        return field;
    }

    public static FormField Name(string text)
    {
        var field = FormField("ProfileEdit.Name");
        field.Rule = FindNameError;
        (field.Input.Accepts, field.Input.MaxLength) = (IsTypable, MaxNameLength);
        field.Text = text;
        return field;
    }

    /// <summary>Hides the text until the player presses the eye icon.</summary>
    public static FormField Password(string hint = "Account.Password")
    {
        const float EyeSize = 96;
        var field = FormField(hint);
        var input = field.Input;
        input.IsPassword = true;
        input.Padding = input.Padding with { Right = EyeSize + Spacing.Small };
        var eye = Icon("eye", 52, Palette.Soft);
        var show = MakeButton(Stack(eye).Size(EyeSize, EyeSize)).Over(Anchor.Right, -Spacing.Tiny).Named("ShowPassword");
        show.Clicked += () =>
        {
            input.IsPassword = !input.IsPassword;
            eye.Picture = Pictures.Icon(input.IsPassword ? "eye" : "eye-off");
            input.Focus();
        };
        show.Node.SetParent(input.Node);
        return field;
    }

    public static FormField NewPassword()
    {
        var field = Password("Account.NewPassword");
        field.Rule = FindPasswordError;
        PasswordRules.ListFor(field.Input).SetParent(field.Node);
        return field;
    }

    /// <summary>For repeating the new password. It must match the first field.</summary>
    public static FormField RepeatedPassword(FormField first)
    {
        var field = Password("Account.RepeatedPassword");
        field.Rule = text => text == "" || text == first.Text || !first.IsValid ? null : "Account.Password.Different";
        first.Input.Changed += _ => field.Validate();
        return field;
    }

    static string? FindPasswordError(string text) => text switch
    {
        "" => null,
        _ when text.Any(letter => char.IsLetter(letter) && !char.IsAscii(letter)) => "Account.Password.NotLatin",
        _ when !PasswordRules.AreMet(text) => "",
        _ => null,
    };

    static string? FindNameError(string text) => text == "" ? "ProfileEdit.Name.Empty" : text.All(IsNameLetter) ? null : "ProfileEdit.Name.Wrong";

    static bool IsNameLetter(char letter) => char.IsAscii(letter)
        ? char.IsAsciiLetterOrDigit(letter) || letter == '_'
        : !char.IsWhiteSpace(letter) && !char.IsControl(letter) && char.GetUnicodeCategory(letter) != UnicodeCategory.OtherPunctuation;

    /// <summary>Rejects emoji, combining marks and invisible characters while typing.</summary>
    static bool IsTypable(char letter) => char.GetUnicodeCategory(letter) is not (
        UnicodeCategory.Format or UnicodeCategory.NonSpacingMark or UnicodeCategory.Surrogate or UnicodeCategory.OtherSymbol
        or UnicodeCategory.PrivateUse or UnicodeCategory.OtherNotAssigned) && !BlankLetters.Contains(letter);
}
