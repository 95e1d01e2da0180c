using System.Reflection;

namespace Quennarvolt.Game.Framework.Texts;

/// <summary>Marks a text that developers choose from a list.</summary>
[AttributeUsage(AttributeTargets.Field)]
public class StringSetAttribute : Attribute
{
    private readonly MethodInfo _getStringSet;

    /// <param name="getStringSetMethodName">A public static method without parameters that returns an array of texts.</param>
    /// <exception cref="ArgumentException">There is no such method.</exception>
    public StringSetAttribute(Type getStringSetMethodClass, string getStringSetMethodName) =>
        _getStringSet =
            getStringSetMethodClass.GetMethod(getStringSetMethodName, BindingFlags.Static | BindingFlags.Public, []) is { } method
            && method.ReturnType == typeof(string[])
                ? method
                : throw new ArgumentException(
                    $"[StringSetAttribute] Invalid getStringSetMethod '{getStringSetMethodName}' in type '{getStringSetMethodClass.Name}'"
                );

    public string[]? StringSet => (string[]?)_getStringSet.Invoke(null, null);
}
