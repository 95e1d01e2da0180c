using GameDefines;
using Quennarvolt.Content.Props;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Hub;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using eRewardType = Quennarvolt.Game.Hub.UIReward.eRewardType;

namespace Quennarvolt.Content.Hub;

/// <summary>The icons that fly to the counters, each with a ribbon in its colour.</summary>
internal static class RewardLayout
{
    private const float IconSize = 44;

    public static void Build(InterfaceRect page, ScreenLayerReward screen)
    {
        screen._isLayer = true;
        screen._transParent = page.Element("Flights", Place.Centre(0, 0));
        screen._templates =
        [
            Icon(page, eRewardType.COIN, Pal.Coin, eCurrencyUnit.CREDIT),
            Icon(page, eRewardType.XP, Pal.Cyan, null),
            Icon(page, eRewardType.GEM, Pal.Gem, eCurrencyUnit.GEM),
            Icon(page, eRewardType.SHARD, Pal.Shard, eCurrencyUnit.SHARD),
        ];
    }

    private static UIReward Icon(InterfaceRect page, eRewardType type, Color colour, eCurrencyUnit? currency)
    {
        var icon = page.Element($"Icon {type}", Place.Centre(IconSize, IconSize));
        var reward = icon.Object.Add<UIReward>();
        reward._trailRenderer = icon.Element<MovingTrail>("Trail", Place.Centre(1, 1));
        reward._trailRenderer.Gradient = Gradient.Fading(colour);
        if (currency is { } unit)
            icon.Image("Picture", Place.Fill(), PropPictures.Of(unit)).TakesTouches = false;
        else
            icon.Icon("Star", Place.Fill(), "star-four-points", colour, shadow: 2).TakesTouches = false;
        icon.Object.SetActive(false);
        return reward;
    }
}
