using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Services.Configuration;

/// <summary>Brings the configuration into the game's tables, as soon as it is settled.</summary>
public sealed class RemoteConfigGameDataHookUp : Component
{
    protected override void OnCreated()
    {
        if (RemoteConfig.IsConfigDataReady)
            ConfigureGameData();
        else
            RemoteConfig.ConfigDataReady += ConfigureGameData;
        RemoteConfig.ConfigDataReplaced += ConfigureGameData;
    }

    private static void ConfigureGameData()
    {
        if (RemoteConfig.ConfigData is { } document)
            GameData.Instance.Configure(document);
        else
            Log.Error("[RemoteConfigGameDataHookUp] ConfigureGameData: No config data");
    }
}
