using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Data.Blueprints;

/// <summary>A component whose members are filled from a blueprint: by itself when it begins, or when it is given one.</summary>
public abstract class DataBlueprintBehaviour : Component
{
    public InitializeType InitialisationType = InitializeType.Manual;
    public string InitialBlueprintName = "";

    public bool HasBlueprintBehaviourInitialised { get; private set; }

    /// <summary>An unknown name is refused.</summary>
    public string BlueprintName
    {
        get => InitialBlueprintName;
        set
        {
            if (value.Length > 0 && BlueprintManager.GetBlueprint(value) is null)
            {
                Log.Error($"Blueprint \"{value}\" not found!", this);
                return;
            }
            InitialBlueprintName = value;
            InitialiseBlueprintBehaviour();
        }
    }

    public DataBlueprint? Blueprint
    {
        get => BlueprintManager.GetBlueprint(InitialBlueprintName);
        set => BlueprintName = value?.Name ?? "";
    }

    public virtual void InitialiseBlueprintBehaviour()
    {
        if (Blueprint is not { } blueprint)
            return;
        this.SetValuesFromBlueprint(blueprint);
        HasBlueprintBehaviourInitialised = true;
    }

    protected override void OnCreated() => InitialiseAt(InitializeType.Awake);

    protected override void OnStart() => InitialiseAt(InitializeType.Start);

    private void InitialiseAt(InitializeType type)
    {
        if (InitialisationType == type && !HasBlueprintBehaviourInitialised)
            InitialiseBlueprintBehaviour();
    }
}
