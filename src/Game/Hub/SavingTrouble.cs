using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Hub.Moments;
using Quennarvolt.Game.Ui.Popups;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Storage;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Hub;

/// <summary>
/// Tells the player once when the disk takes no more saves, so that they can make room before they quit, and when a damaged
/// file has cost them something.
/// </summary>
public sealed class SavingTrouble : Component
{
    /// <summary>
    /// Failures that last no longer than this, in seconds, aren't mentioned: other programs may hold the file for a moment.
    /// </summary>
    private const double LongestHiccup = 3;

    private double _lastSuccess;
    private bool _isTold;
    private string? _lostFile = Preferences.LostFile;

    private bool IsDiskFull => !_isTold && Preferences.HaveFailed && Clock.RealTime > _lastSuccess + LongestHiccup;

    protected override void OnCreated() => HubMoments.Add(HubMoment.SavingTrouble, () => _lostFile is not null || IsDiskFull, Tell);

    protected override void OnUpdate()
    {
        if (!Preferences.HaveFailed)
            _lastSuccess = Clock.RealTime;
    }

    private void Tell()
    {
        if (_lostFile is { } file)
        {
            _lostFile = null;
            ScreenMessagePopup.ShowPopup(string.Format(LocalisedTexts.Of("MESSAGE_PROGRESS_LOST"), file));
            return;
        }
        _isTold = true;
        ScreenMessagePopup.ShowPopup(LocalisedTexts.Of("MESSAGE_DISK_FULL"));
    }
}
