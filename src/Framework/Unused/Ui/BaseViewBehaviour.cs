using System.Collections;
using System.Reflection;
using Velkor.Engine.Nodes;
using Velkor.Framework.Lifetime;

namespace Velkor.Framework.Unused.Ui;

/// <summary>The base of views: when the node goes, nothing that the view awaited goes on, and its fields are emptied.</summary>
public abstract class BaseViewBehaviour : Component
{
    static readonly Dictionary<Type, FieldInfo[]> FieldsByType = [];

    /// <summary>To be awaited in place of the task: what awaits it never goes on once the view is destroyed.</summary>
    public Task Keep(Task task) => task.While(() => IsAlive);

    /// <inheritdoc cref="Keep(Task)"/>
    public Task<T> Keep<T>(Task<T> task) => task.While(() => IsAlive);

    /// <summary>An override does its own cleaning up first and calls this last, for then the fields are empty.</summary>
    protected override void OnDestroyed()
    {
        foreach (var field in FieldsOf(GetType()))
        {
            if (IsCollection(field.FieldType)) Clear(field.GetValue(this));
            field.SetValue(this, null);
        }
    }

    static FieldInfo[] FieldsOf(Type type)
    {
        if (FieldsByType.TryGetValue(type, out var fields)) return fields;
        fields = type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic);
        return FieldsByType[type] = [.. fields.Where(field => !field.FieldType.IsPrimitive)];
    }

    static bool IsCollection(Type type) => type.IsAssignableTo(typeof(IList)) || type.IsAssignableTo(typeof(IDictionary));

    // In place, so that whoever shares the collection finds it empty too.
    static void Clear(object? collection)
    {
        if (collection is Array array) Array.Clear(array);
        else if (collection is IList { IsReadOnly: false, IsFixedSize: false } list) list.Clear();
        else if (collection is IDictionary { IsReadOnly: false, IsFixedSize: false } map) map.Clear();
    }
}
