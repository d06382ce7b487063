using System.Collections;
using System.Reflection;
using Velkor.Engine.Nodes;
using Velkor.Framework.Lifetime;

namespace Velkor.Framework.Unused.Ui;

/// <summary>
/// Base class for views. Once the node is destroyed, code that awaits through the view never continues, and the fields are cleared.
/// </summary>
public abstract class BaseViewBehaviour : Component
{
    static readonly Dictionary<Type, FieldInfo[]> FieldsByType = [];

    /// <summary>Await this instead of the task: the code after the await never runs once the view is destroyed.</summary>
    public Task WhileAlive(Task task) => task.While(() => IsAlive);

    /// <inheritdoc cref="WhileAlive(Task)"/>
    public Task<T> WhileAlive<T>(Task<T> task) => task.While(() => IsAlive);

    /// <summary>Overrides clean up first and call this last, because it clears the fields.</summary>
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

    // Clears the collection itself, so that others who hold it see it empty too.
    static void Clear(object? collection)
    {
        if (collection is Array array) Array.Clear(array);
        else if (collection is IList { IsReadOnly: false, IsFixedSize: false } list) list.Clear();
        else if (collection is IDictionary { IsReadOnly: false, IsFixedSize: false } map) map.Clear();
    }
}
