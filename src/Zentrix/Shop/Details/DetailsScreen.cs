namespace Velkor.Zentrix.Shop.Details;

/// <summary>Asks for what a payment provider wants to know. It can be saved once everything will do and something is new.</summary>
abstract class DetailsScreen<T> : AppScreen<T>
{
    readonly DetailField[] _fields;
    readonly string[] _before;
    readonly Button _save;

    /// <param name="term">Its title and message are shown.</param>
    /// <param name="fields">From top to bottom, with what is known already.</param>
    /// <param name="extra">Stands below the fields.</param>
    protected DetailsScreen(string term, DetailField[] fields, Node? extra = null)
    {
        (_fields, _before) = (fields, [.. fields.Select(field => field.Text)]);
        _save = MainButton($"{term}.Save", "check");
        _save.Clicked += () => Close(Read());
        BackButton = TextButton("Universal.NotNow");
        BackButton.Clicked += Close;
        Popup([
            Term($"{term}.Title", Styles.Title.Centered()), Message($"{term}.Message"),
            .. fields.Select(field => field.Node), extra, _save, BackButton]).Add(this);
        foreach (var field in fields) field.Changed += _ => Check();
        Check();
    }

    protected abstract T Read();

    void Check() => _save.Interactable = _fields.All(field => field.IsValid) && !_fields.Select(field => field.Text).SequenceEqual(_before);
}
