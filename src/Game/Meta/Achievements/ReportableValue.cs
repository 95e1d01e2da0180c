using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Services.Accounts;

namespace Quennarvolt.Game.Meta.Achievements;

/// <summary>A saved value that is reported to game services, and what each of them has accepted last.</summary>
/// <param name="saved">Makes the saved value for a key.</param>
/// <param name="report">Reports the value. Its last argument is told whether the service has accepted it.</param>
public sealed class ReportableValue<T>(string key, Func<string, Saved<T>> saved, Action<IGameService, T, Action<bool>> report)
    where T : notnull
{
    private readonly Saved<T> _value = saved(key);

    public T Value => _value.Value;

    /// <summary>Saves the value and reports it to all services where the player is signed in.</summary>
    public void Set(T value)
    {
        if (_value.Value.Equals(value))
            return;
        _value.Value = value;
        foreach (var service in ConnectedGameService.SignedIn)
            CheckReport(service);
    }

    /// <summary>Reports the value again if the service hasn't accepted it.</summary>
    public void CheckReport(IGameService service)
    {
        if (IsReportedTo(service))
            return;
        var taken = TakenBy(service);
        var value = _value.Value;
        report(
            service,
            value,
            isTaken =>
            {
                if (isTaken)
                    taken.Value = value;
            }
        );
    }

    /// <summary>The service has accepted the value.</summary>
    public bool IsReportedTo(IGameService service) => TakenBy(service) is { IsStored: true } taken && taken.Value.Equals(_value.Value);

    private Saved<T> TakenBy(IGameService service) => saved($"{key}_{service.ShortName}");
}
