namespace Quennarvolt.Game.Tutorials.Modules;

/// <summary>A lesson about one feature. If it breaks off, it begins anew at its next good moment.</summary>
public abstract class ModularFTUEBase(ModularFtueIds id) : Lesson
{
    public ModularFtueIds Id { get; } = id;

    /// <summary>
    /// Whether the lesson begins on the hub, when that has nothing more urgent to show. Others begin wherever their trigger holds.
    /// </summary>
    public virtual bool BeginsOnHub => true;

    /// <summary>Seconds for a look at the hub before the lesson begins there.</summary>
    public virtual float Breath => 1;

    /// <summary>Whether the lesson waits for none of the others, and none waits for it.</summary>
    public virtual bool StandsApart => false;

    /// <summary>Whether the lesson leads the player nowhere. Then it may begin again at once after it broke off.</summary>
    public virtual bool ComesInPassing => false;

    /// <summary>Whether the feature is open and there is something to show. Asked in each frame in which it is the lesson's turn.</summary>
    public abstract bool CheckTrigger();

    /// <summary>
    /// Completes the lesson before its end, when the player has got what comes only once. It won't come again even if the game is
    /// closed now.
    /// </summary>
    protected void MarkAsFinished() => ControllerModularFTUE.MarkAsFinished(Id);
}
