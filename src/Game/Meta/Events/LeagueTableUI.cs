using System.Collections;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Meta.Events;

/// <summary>A list of all pilots. After a look at the best it runs to the player, unless he scrolls himself.</summary>
public sealed class LeagueTableUI : Component
{
    private const float SecondsAtTop = 2;
    private const float SecondsToPlayer = 2;

    public ScrollView Scroll = null!;
    public DrawnElement Rows = null!;

    private Routine? _way;

    public LeagueTable Table { get; private set; } = null!;

    /// <summary>Drawn by the layout if the player is in the table.</summary>
    [RuntimeState]
    public InterfaceRect? PlayersRow;

    public void Show(LeagueTable table)
    {
        (Table, PlayersRow) = (table, null);
        Rows.Redraw();
        Scroll.VerticalPosition = 1;
        Scroll.StopMovement();
        _way?.Stop();
        if (PlayersRow.OrNone() is { } row)
            _way = StartRoutine(GoTo(row));
    }

    private IEnumerator GoTo(InterfaceRect row)
    {
        var content = Scroll.Content!;
        var from = content.AnchoredPosition;
        for (float time = 0; time < SecondsAtTop + SecondsToPlayer; time += Clock.UnscaledDelta)
        {
            if (Scroll.IsDragging || Scroll.Velocity != default)
                yield break;
            if (time > SecondsAtTop)
                content.AnchoredPosition = Easing.Ease(Easing.EaseType.EaseInOut, time - SecondsAtTop, SecondsToPlayer, from, Scroll.PositionToCentre(row));
            yield return null;
        }
        AnimationHelper.PingScale(row, 1.05f, 0.8f);
    }
}
