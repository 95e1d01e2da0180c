/*
 * Colours the graphic on its object once, at creation; a later change of _isPlayer doesn't
 * recolour it.
 */
using GameDefines;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui;

public sealed class SetColourBasedOnPlayerOrOpponent : Component
{
    public bool _isPlayer;

    protected override void OnCreated()
    {
        if (Get<Graphic>() is { } graphic)
            graphic.Color = GlobalDefines.GetColorForAllegiance(_isPlayer);
    }
}
