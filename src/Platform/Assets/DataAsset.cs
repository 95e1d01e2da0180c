using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Platform.Assets;

/// <summary>Designer data that is shared by all who use it; one instance for the run.</summary>
public abstract class DataAsset : PlatformObject
{
    public string Name { get; set; } = "";

    /// <summary>Called once, when the asset is first used.</summary>
    protected virtual void OnEnabled() { }

    internal void Wake(string name)
    {
        if (Name.Length == 0)
            Name = name;
        try
        {
            OnEnabled();
        }
        catch (Exception exception)
        {
            Log.Exception(exception, Name);
        }
    }
}
