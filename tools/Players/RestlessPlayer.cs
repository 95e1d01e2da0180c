using System.Numerics;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Merge.Grids;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Players;

/// <summary>
/// A player who moves ships on the hub and presses buttons in random order. <see cref="RandomPlayer"/> also types, resizes the window and puts
/// the game away.
/// </summary>
public sealed class RestlessPlayer(HeadlessHost host, int seed)
{
    private readonly Random _random = new(seed);

    /// <summary>The element that was pressed last.</summary>
    public string Pressed { get; private set; } = "";

    /// <summary>Presses anything, but rarely misses a shot or a prize.</summary>
    public void Act()
    {
        var buttons = Array.FindAll(World.FindAll<Button>(), button => button.CanBeUsed && Elements.CanReach(button.Rect));
        var shots = Array.FindAll(World.FindAll<ThumbButton>(), button => Elements.CanReach(button.Rect));
        if (shots.Length > 0 && _random.Next(3) > 0)
            Press(shots[_random.Next(shots.Length)].Rect);
        else if (Array.Find(buttons, button => button.Name == "Free") is { } prize && _random.Next(3) > 0)
            Press(prize.Rect);
        else if (ScreenStack.IsHubUncovered && _random.Next(15) > 0)
            Drag();
        else if (buttons.Length > 0 && _random.Next(3) > 0)
            Press(buttons[_random.Next(buttons.Length)].Rect);
        else if (!ScreenStack.IsHubUncovered)
            GoBack();
        host.Advance(_random.NextDouble());
    }

    /// <summary>Merges, swaps and calls ships back, sometimes very slowly.</summary>
    private void Drag()
    {
        var slots = Array.FindAll(MergeBoard.Instance!.MergeSlots, slot => slot.State != MergeSlotState.Locked);
        var pair = _random.Next(2) == 0 ? MergeBoard.Instance.FindDuplicates(notMax: true) : [];
        var from = pair is [var one, _] ? one : slots[_random.Next(slots.Length)];
        var to = pair is [_, var other] ? other : slots[_random.Next(slots.Length)];
        host.DragFromTo(MiddleOf(from), MiddleOf(to), _random.Next(12) == 0 ? 8 : 0.3);
    }

    private void Press(InterfaceRect button)
    {
        Pressed = button.Name;
        host.TapAt(Elements.MiddleOf(button));
    }

    private void GoBack()
    {
        Pressed = "Back";
        host.Press(Key.Back);
        host.TapAt(Screen.SafeArea.Centre);
    }

    private static Vector2 MiddleOf(MergeSlot slot) => Elements.MiddleOf(slot.Rect);
}
