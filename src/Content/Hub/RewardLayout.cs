using GameDefines;
using OrvikEngine;
using Quennarvolt.Content.Props;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Hub;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Content.Hub;

/// <summary>The icons that fly to the counters, each with a ribbon in its colour.</summary>
internal static class RewardLayout
{
    private const float IconSize = 120;
    private const int IconCount = 100;

    /// <summary>The flights count in smaller units than the screens.</summary>
    private const float Scale = 0.45f;

    private static readonly Curve Size = new(new(0, 0.4f), new(0.15f, 1.15f), new(0.3f, 1), new(0.8f, 1), new(1, 0.6f));

    public static void Build(InterfaceRect page, ScreenLayerReward screen)
    {
        screen._isLayer = true;
        screen._transParent = page.Element("Flights", Place.Centre(0, 0));
        screen._transParent.LocalScale = new(Scale);
        var pool = page.Element("Icons", Place.Centre(0, 0)).Object.Add<PrefabPool>();
        pool._prefabs = [new PrefabPool.PrefabInfo(Icon(page), IconCount)];
        pool._onInstantiateFailed = PrefabPool.EInstantiateFailedPolicy.GROW_BY_ONE;
        pool._isGrowOk = true;
        screen._uiRewardPool = pool;
    }

    private static SceneObject Icon(InterfaceRect page)
    {
        var icon = page.Element("Icon", Place.Centre(IconSize, IconSize));
        var reward = icon.Object.Add<UIReward>();
        reward._scaleCurve = Size;
        reward._trailRenderer = icon.Element<MovingTrail>("Trail", Place.Centre(1, 1));
        reward._trailRenderer.Width = IconSize * 0.3f;
        reward._imgIcon = icon.Image("Picture", Place.Fill());

        reward._transShimmer = icon.Element("Shimmer", Place.Centre(IconSize / 4, IconSize));
        reward._transShimmer.Object.Add<Mask>();
        reward._imgIconShimmerMask = reward._transShimmer.Image("Bright", Place.Centre(IconSize, IconSize));
        reward._imgIconShimmerMask.IsSilhouette = true;
        reward._imgIconShimmerMask.Color = Color.White.WithAlpha(0.6f);

        reward._iconSprite_Credit = PropPictures.Of(eCurrencyUnit.CREDIT);
        reward._iconSprite_Gem = PropPictures.Of(eCurrencyUnit.GEM);
        reward._iconSprite_Shard = PropPictures.Of(eCurrencyUnit.SHARD);
        reward._iconSprite_Xp = PropPictures.Experience;
        reward._trailColor_Credit = Pal.Coin;
        reward._trailColor_Gem = Pal.Gem;
        reward._trailColor_Shard = Pal.Shard;
        reward._trailColor_Xp = Pal.Cyan;
        icon.Object.SetActive(false);
        return icon.Object;
    }
}
