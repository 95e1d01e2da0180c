namespace Quennarvolt.Game.Ui.Animations;

/// <summary>Moves or scales an element until it rests.</summary>
public interface IArrival
{
    bool IsArriving { get; }

    /// <summary>Shows the element as it will rest, for somebody who measures it, or as it is now.</summary>
    void Pose(bool isAtRest);
}
