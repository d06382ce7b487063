namespace Velkor.Framework.Unused.Ui;

/// <summary>The view of one item in an <see cref="ItemsListWidget"/>.</summary>
public abstract class ItemWidget : BaseViewBehaviour
{
    /// <summary>Items and contexts of other types than the widget's own are ignored.</summary>
    public virtual void SetCtx(object? item, object? context) { }
}
