namespace Velkor.Zentrix.Shop.Details;

/// <summary>A form for payment details. It can be saved when all fields are valid and something has changed.</summary>
abstract class DetailsScreen<T> : AppScreen<T>
{
    readonly FormField[] _fields;
    readonly string[] _initialTexts;
    readonly Button _save;

    /// <param name="term">Prefix of the terms for title, message and button.</param>
    protected DetailsScreen(string term, FormField[] fields, Node? extra = null)
    {
        (_fields, _initialTexts) = (fields, [.. fields.Select(field => field.Text)]);
        _save = MainButton($"{term}.Save", "check");
        _save.Clicked += () => Close(Read([.. fields.Select(field => field.Text)]));
        CloseButton = TextButton("Universal.NotNow");
        Popup([
            Term($"{term}.Title", Styles.Title.Centered()), Message($"{term}.Message"),
            .. fields.Select(field => field.Node), extra, _save, CloseButton]).Add(this);
        foreach (var field in fields) Watch(field);
        Check();
    }

    /// <summary>Converts the texts of the fields, which are in their original order.</summary>
    protected abstract T Read(string[] texts);

    protected virtual bool CanBeEmpty(FormField field) => false;

    protected override void OnStart() => _fields.FirstOrDefault(field => !IsAcceptable(field))?.Input.Focus();

    void Watch(FormField field)
    {
        field.Input.Changed += _ => Check();
        field.Input.Submitted += _ => SaveOrFocusNext();
        field.Input.FocusChanged += isFocused =>
        {
            if (!isFocused && string.IsNullOrWhiteSpace(field.Text) && !IsAcceptable(field)) field.Error = "Universal.RequiredField";
        };
    }

    bool IsAcceptable(FormField field) => field.IsValid || field.Text == "" && CanBeEmpty(field);

    void Check() => _save.Interactable = _fields.All(IsAcceptable) && !_fields.Select(field => field.Text).SequenceEqual(_initialTexts);

    void SaveOrFocusNext()
    {
        if (_save.Interactable) _save.Click();
        else _fields.FirstOrDefault(field => !IsAcceptable(field))?.Input.Focus();
    }
}
