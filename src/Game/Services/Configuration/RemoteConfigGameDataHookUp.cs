using Quennarvolt.Game.Data.Members;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Services.Configuration;

/// <summary>Brings the configuration into the game's tables, as soon as it is settled.</summary>
public sealed class RemoteConfigGameDataHookUp : Component
{
    private RememberedValues? _builtIn;

    protected override void OnCreated()
    {
        if (RemoteConfig.IsConfigDataReady)
            ConfigureGameData();
        else
            RemoteConfig.ConfigDataReady += ConfigureGameData;
        RemoteConfig.ConfigDataReplaced += ReplaceConfiguration;
    }

    private void ConfigureGameData()
    {
        if (RemoteConfig.ConfigData is not { } document)
        {
            Log.Error("[RemoteConfigGameDataHookUp] ConfigureGameData: No config data");
            return;
        }
        // The server's document may still take the place of this one.
        if (RemoteConfig.IsFetching)
            _builtIn = new RememberedValues([GameData.Instance, AdData.Instance, .. AdData.Instance.Placements]);
        GameData.Instance.Configure(document);
    }

    private void ReplaceConfiguration()
    {
        _builtIn?.SetBack();
        ConfigureGameData();
    }
}
