using Quennarvolt.Game.Framework.Jobs;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Ui.Loading;

/// <summary>Lets missing pictures be made at once, at the cost of long frames, while screens ask for it because nothing moves.</summary>
public static class PicturesFirst
{
    private static readonly BooleanStateRequests _requests = new(
        "Pictures before motion",
        static isStill => Screen.StandsStill = isStill,
        static () => Screen.StandsStill
    );

    public static void Request(bool wantPictures, object screen) => _requests.RequestState(wantPictures, screen);

    /// <summary>Decides for a screen that covers all others, whatever these ask for, until it takes the request back.</summary>
    public static void RequestInFront(bool wantRequest, object screen, bool wantPictures = false) =>
        _requests.RequestState(wantRequest, screen, priority: 1, wantPictures);
}
