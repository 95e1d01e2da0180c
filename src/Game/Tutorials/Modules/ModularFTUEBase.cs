namespace Quennarvolt.Game.Tutorials.Modules;

/// <summary>A lesson about one feature. If it is broken off, it begins anew at its next good moment.</summary>
public abstract class ModularFTUEBase(ModularFtueIds id) : Lesson
{
    public ModularFtueIds Id { get; } = id;

    /// <summary>It begins on the hub, when that has nothing more urgent to show. Others begin wherever their trigger holds.</summary>
    public virtual bool BeginsOnHub => true;

    /// <summary>It waits for none of the others.</summary>
    public virtual bool StandsApart => false;

    /// <summary>It leads the player nowhere, so it may come again at once after it was broken off.</summary>
    public virtual bool ComesInPassing => false;

    /// <summary>The feature is open and there is something to show. Asked in each frame while it is this lesson's turn.</summary>
    public abstract bool CheckTrigger();

    /// <summary>The player has got what only comes once: the lesson never comes again, also when the game is closed before its end.</summary>
    protected void MarkAsFinished() => ControllerModularFTUE.MarkAsFinished(Id);
}
