namespace Quennarvolt.Game.Framework.Tweens;

/// <summary>A component that sets its object's opacity and answers touches, except while fades run.</summary>
public interface IYieldsToFades
{
    int RunningFades { get; set; }
}
