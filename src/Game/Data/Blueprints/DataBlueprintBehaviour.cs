using OrvikEngine;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace DataBlueprints;

/// <summary>A component whose members are filled from a blueprint: by itself when it begins, or when it is given one.</summary>
public abstract class DataBlueprintBehaviour : Component
{
    public EInitializeType _initialisationType = EInitializeType.MANUAL;
    public string _blueprintName = "";

    public bool _pHasBlueprintBehaviourInitialised { get; private set; }

    /// <summary>An unknown name is refused.</summary>
    public string _pBlueprintName
    {
        get => _blueprintName;
        set
        {
            if (value.Length > 0 && BlueprintManager.GetBlueprint(value) is null)
            {
                Log.Error($"Blueprint \"{value}\" not found!", this);
                return;
            }
            _blueprintName = value;
            InitialiseBlueprintBehaviour();
        }
    }

    public DataBlueprint? _pBlueprint
    {
        get => BlueprintManager.GetBlueprint(_blueprintName);
        set => _pBlueprintName = value?._pName ?? "";
    }

    public virtual void InitialiseBlueprintBehaviour()
    {
        if (_pBlueprint is not { } blueprint)
            return;
        this.SetValuesFromBlueprint(blueprint);
        _pHasBlueprintBehaviourInitialised = true;
    }

    protected override void OnCreated() => InitialiseAt(EInitializeType.AWAKE);

    protected override void OnStart() => InitialiseAt(EInitializeType.START);

    private void InitialiseAt(EInitializeType type)
    {
        if (_initialisationType == type && !_pHasBlueprintBehaviourInitialised)
            InitialiseBlueprintBehaviour();
    }
}
