using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Widgets;

/// <summary>Gives its graphic the colour of one of the two racers.</summary>
public sealed class SetColorBasedOnPlayerOrOpponent : Component
{
    public bool IsPlayer;

    protected override void OnCreated()
    {
        if (Get<Graphic>() is { } graphic)
            graphic.Color = GameColors.OfSide(IsPlayer);
    }
}
