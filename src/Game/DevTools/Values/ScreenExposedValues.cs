using Quennarvolt.Game.Data.Members;
using Quennarvolt.Game.Ui.Lists;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.DevTools.Values;

/// <summary>
/// Lists the exposed values of any objects, each in a row of its own where it can be changed. The objects stay on the list until
/// somebody removes them.
/// </summary>
public sealed class ScreenExposedValues : ScreenBase<ScreenExposedValues>, ScrollingPooledListBase.IOwner
{
    public ScrollingPooledListBase List = null!;

    /// <summary>Only members with this kind of mark are listed.</summary>
    public Type Mark = typeof(ExposeAttribute);

    private readonly List<(string Name, object Owner)> _rootObjects = [];
    private (string Name, ExposedValue Value)[] _entries = [];

    public int ElementCount => _entries.Length;

    protected override Action BackAction => OnClosePressed;

    /// <summary>An object with the name of another one takes its place.</summary>
    public void AddRootObject(string name, object rootObject)
    {
        int index = FindRootObjectByName(name);
        if (index < 0)
            _rootObjects.Add((name, rootObject));
        else
            _rootObjects[index] = (name, rootObject);
    }

    /// <summary>Returns -1 if there is no object of that name.</summary>
    public int FindRootObjectByName(string name) => _rootObjects.FindIndex(root => root.Name == name);

    public void RemoveRootObject(string name)
    {
        if (FindRootObjectByName(name) is var index and >= 0)
            _rootObjects.RemoveAt(index);
    }

    public void OnClosePressed() => EndFlow();

    public void InitialiseElementUI(SceneObject elementUI, int elementIdx) =>
        elementUI.Get<ExposedValueRow>()!.Initialise(_entries[elementIdx].Name, _entries[elementIdx].Value);

    public void UninitialiseElementUI(SceneObject elementUI, int elementIdx) => elementUI.Get<ExposedValueRow>()!.Uninitialise();

    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        Fill([.. from root in _rootObjects from value in ExposedValue.FindIn(root.Owner, Mark) select (root.Name, value)]);
    }

    protected override void OnExitScreen()
    {
        base.OnExitScreen();
        Fill([]);
    }

    private void Fill((string Name, ExposedValue Value)[] entries)
    {
        List.DestroyAllActiveElementUIs();
        _entries = entries;
        List.OnElementCountChanged();
    }
}
