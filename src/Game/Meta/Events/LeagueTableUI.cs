/*
 * Fills a scrolling list from a LeagueTable, lets its rows fade and widen in one after another,
 * and then glides to the player's row. Show stores the table and redraws the layout, which calls
 * AddRow for each place, so the collected rows stand in table order. MoveToPlayer has to come
 * after Show, because it finds the player's row by place among them. The glide gives way when the
 * player touches or scrolls the list.
 */
using System.Collections;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Meta.Events;

/// <summary>
/// The list of all pilots, who come in one after another. It shows the best ones and then scrolls to the player, unless the
/// player touches it.
/// </summary>
public sealed class LeagueTableUI : Component
{
    private const float SecondsBetweenRows = 0.05f;
    private const float SecondsToAppear = 0.1f;
    private const float SecondsToWiden = 0.2f;
    private const float SecondsToPlayer = 2;

    public ScrollView Scroll = null!;
    public DrawnElement Rows = null!;

    private readonly List<InterfaceRect> _rows = [];
    private Routine? _way;

    public LeagueTable Table { get; private set; } = null!;

    /// <param name="delay">Seconds until the first row comes.</param>
    public void Show(LeagueTable table, float delay)
    {
        Table = table;
        // A glide still under way would go on moving the content towards a row of the earlier
        // drawing.
        _way?.Stop();
        _rows.Clear();
        Rows.Redraw();
        Scroll.VerticalPosition = 1;
        // GoTo gives up at any velocity, so leftover movement would end the next glide at once.
        Scroll.StopMovement();
        for (int i = 0; i < _rows.Count; i++)
            Enter(_rows[i], delay + i * SecondsBetweenRows);
    }

    /// <summary>Called by the layout for each place, from the first one on.</summary>
    public void AddRow(InterfaceRect row) => _rows.Add(row);

    /// <summary>
    /// Place 3 is row 2 in the list. For a player who hasn't entered, the place is -1 and nothing
    /// moves.
    /// </summary>
    public void MoveToPlayer(float delay)
    {
        if (Table.PlayersPlace > 0)
            _way = StartRoutine(GoTo(_rows[Table.PlayersPlace - 1], delay));
    }

    private static void Enter(InterfaceRect row, float delay)
    {
        float width = row.Width;
        Tweening.Fade(row, InOrOut.In, SecondsToAppear, new() { Delay = delay });
        Tweening.Tween(
            width / 2,
            width,
            SecondsToWiden,
            value => row.Width = value,
            new()
            {
                Ease = Easing.EaseType.EaseOutCircle,
                Delay = delay,
                Owner = row.Object,
                ShowsStart = true,
            }
        );
    }

    private IEnumerator GoTo(InterfaceRect row, float delay)
    {
        var content = Scroll.Content!;
        var from = content.AnchoredPosition;
        // The time starts below zero: with a delay of 2 it runs from -2 to 2, so a touch during
        // the wait cancels the glide, too.
        for (float time = -delay; time < SecondsToPlayer; time += Clock.UnscaledDelta)
        {
            bool isTouched = (Pointer.IsPressed || Pointer.Scroll != 0) && Scroll.Rect.ContainsScreenPoint(Pointer.Position);
            if (isTouched || Scroll.Velocity != default)
                yield break;
            if (time > 0)
                content.AnchoredPosition = Easing.Ease(
                    Easing.EaseType.EaseInOut,
                    time,
                    SecondsToPlayer,
                    from,
                    Scroll.PositionToCentre(row)
                );
            yield return null;
        }
        Tweening.PingScale(row, 1.1f, 0.8f);
    }
}
