using System.Net.NetworkInformation;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.App.Online;

/// <summary>Knows whether the device has a network. The answer is a few seconds old at most.</summary>
public static class InternetCheckFacade
{
    private const double SecondsBetweenChecks = 5;

    private static double _nextCheck;
    private static bool _isOnline;

    static InternetCheckFacade() => StaticState.OnReset(static () => (_nextCheck, _isOnline) = (0, false));

    public static bool IsOnline
    {
        get
        {
            if (Clock.RealTime >= _nextCheck)
            {
                _isOnline = NetworkInterface.GetIsNetworkAvailable();
                _nextCheck = Clock.RealTime + SecondsBetweenChecks;
            }
            return _isOnline;
        }
    }
}
