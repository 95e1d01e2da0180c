namespace Quennarvolt.Game.Ui.Animations;

/// <summary>Moves or scales an element until it rests.</summary>
public interface IArrival
{
    bool IsArriving { get; }

    /// <summary>Shows the element as it will rest, so that it can be measured there, or as it is now.</summary>
    void Pose(bool isAtRest);
}
