using System.Collections;
using Quennarvolt.Game.Framework.Timing;
using Quennarvolt.Game.Services.Downloads;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Statics;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Services.Accounts;

/// <summary>The picture of the player at an account elsewhere. It is removed when the player signs out there.</summary>
public static class AccountPicture
{
    private static string _address = "";
    private static Routine? _download;

    static AccountPicture() => StaticState.OnReset(static () => (_address, _download, Face) = ("", null, null));

    public static event Action? Changed;

    public static Sprite? Face { get; private set; }

    /// <summary>Looks for the picture whenever a service has told something: some name its address only when they are asked about the player.</summary>
    public static void Watch()
    {
        Account.Changed += Look;
        SocialInfo.Refreshed += Look;
    }

    private static void Look()
    {
        var service = Account
            .Connected.Select(static account => account.Service)
            .FirstOrDefault(static service => service is { IsSignedIn: true, HasPicture: true });
        string address = service is { Face: null } ? service.PictureAddress : "";
        if (address.Length > 0 && address == _address)
            return;
        _address = address;
        _download?.Stop();
        Show(service?.Face);
        if (address.Length > 0)
            _download = LastingRoutines.Instance.StartRoutine(Load(address));
    }

    private static IEnumerator Load(string address)
    {
        var request = new PictureDownload(address) { Source = DownloadSource.ServerWithKeeping };
        yield return GlobalDownloadQueue.Instance.Download(request);
        if (request.Picture is { } picture)
            Show(new Sprite("Account", picture));
        else
            // The picture hasn't arrived, for example without a connection. The next look tries again.
            _address = "";
    }

    private static void Show(Sprite? face)
    {
        if (face == Face)
            return;
        Face = face;
        Changed.Raise();
    }
}
