using System.Reflection;
using System.Runtime.CompilerServices;

namespace Velkor.Framework.Lifetime;

/// <summary>Disposes an object's disposable properties, except the <c>required</c> ones, which belong to others.</summary>
public static class OwnMembers
{
    public static void Dispose(object owner)
    {
        foreach (var property in owner.GetType().GetProperties())
        {
            if (property.IsDefined(typeof(RequiredMemberAttribute)) || property.GetIndexParameters().Length > 0) continue;
            if (property.GetValue(owner) is IDisposable own) own.Dispose();
        }
    }
}
