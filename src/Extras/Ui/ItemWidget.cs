namespace Velkor.Extras.Ui;

/// <summary>The view of one item in an <see cref="ItemsListWidget"/>.</summary>
public abstract class ItemWidget : BaseViewBehaviour
{
    /// <summary>Overrides ignore items and contexts of unexpected types.</summary>
    public virtual void SetCtx(object? item, object? context) { }
}
