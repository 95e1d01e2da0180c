using Quennarvolt.Game.App.Device;
using Quennarvolt.Game.Framework.Jobs;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.Ui.Input;

/// <summary>Blocks the whole interface and the back button while at least one requester wants that.</summary>
public static class UIInputBlocker
{
    private static readonly BooleanStateRequests _blockRequests = new("No input", SetInputBlocked, () => IsInputBlocked);

    public static bool IsInputBlocked => !InterfaceEvents.IsEnabled;

    /// <summary>The requesters that block the interface, for developers.</summary>
    public static object[] Blockers =>
        [.. _blockRequests.Requests.Where(static request => request.State).Select(static request => request.Source)];

    public static void RequestInputBlocked(bool wantBlocked, object requester)
    {
        _blockRequests.RequestState(wantBlocked, requester);
        BackButton.BlockBackButton(wantBlocked, requester);
    }

    /// <summary>Lets touches work, even while others block them.</summary>
    public static void RequestInputFree(bool wantFree, object requester) =>
        _blockRequests.RequestState(wantFree, requester, priority: int.MaxValue, wantState: false);

    private static void SetInputBlocked(bool wantBlocked) => InterfaceEvents.IsEnabled = !wantBlocked;
}
