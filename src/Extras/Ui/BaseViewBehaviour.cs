using System.Collections;
using System.Reflection;
using Velkor.Engine.Nodes;
using Velkor.Framework.Lifetime;

namespace Velkor.Extras.Ui;

/// <summary>
/// Base class for views. When the node is destroyed, the fields are cleared, and code after <see cref="WhileAlive(Task)"/> never runs.
/// </summary>
public abstract class BaseViewBehaviour : Component
{
    static readonly Dictionary<Type, FieldInfo[]> FieldsByType = [];

    /// <summary>
    /// Await this instead of the task. Once the view is destroyed, the code after the await never runs, not even <c>finally</c> blocks and
    /// the cleanup of <c>using</c>.
    /// </summary>
    public Task WhileAlive(Task task) => task.While(() => IsAlive);

    /// <inheritdoc cref="WhileAlive(Task)"/>
    public Task<T> WhileAlive<T>(Task<T> task) => task.While(() => IsAlive);

    /// <summary>Clears all fields, so overrides must call it last.</summary>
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

    // Empties the collection itself, which other objects may still reference.
    static void Clear(object? collection)
    {
        if (collection is Array array) Array.Clear(array);
        else if (collection is IList { IsReadOnly: false, IsFixedSize: false } list) list.Clear();
        else if (collection is IDictionary { IsReadOnly: false, IsFixedSize: false } map) map.Clear();
    }
}
