/*
 * Prepares the reward screen for its flying icons. Build gives the screen a scaled-down parent for
 * the flights and a pool of icons, while Icon makes the one template that the pool is filled from.
 * The template carries the pictures and ribbon colours of credits, gems, shards and experience, so
 * the same pooled icon can serve for each of them.
 */
using Quennarvolt.Content.Art.Props;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Pools;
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

    /// <summary>
    /// An icon starts at 0.4 of its size, swells to 1.15, holds 1 from 0.3 to 0.8 of the curve and
    /// ends at 0.6.
    /// </summary>
    private static readonly Curve Size = new(new(0, 0.4f), new(0.15f, 1.15f), new(0.3f, 1), new(0.8f, 1), new(1, 0.6f));

    public static void Build(InterfaceRect page, ScreenLayerReward screen)
    {
        screen.IsLayer = true;
        screen.TransParent = page.Element("Flights", Place.Centre(0, 0));
        // A distance of 100 inside this parent covers 45 on the page.
        screen.TransParent.LocalScale = new(Scale);
        var pool = page.Element("Icons", Place.Centre(0, 0)).Object.Add<PrefabPool>();
        pool.Prefabs = [new PrefabPool.PrefabInfo(Icon(page), IconCount)];
        // The pool is set up for 100 icons, and these two settings let it grow when a reward needs
        // more.
        pool.OnInstantiateFailed = PrefabPool.InstantiateFailedPolicy.GrowByOne;
        pool.IsGrowOk = true;
        screen.UiRewardPool = pool;
    }

    private static SceneObject Icon(InterfaceRect page)
    {
        var icon = page.Element("Icon", Place.Centre(IconSize, IconSize));
        var reward = icon.Object.Add<UIReward>();
        reward.ScaleCurve = Size;
        reward.TrailRenderer = icon.Element<MovingTrail>("Trail", Place.Centre(1, 1));
        reward.TrailRenderer.Width = IconSize * 0.3f;
        reward.ImgIcon = icon.Image("Picture", Place.Fill());

        // The mask is a strip 30 wide over an icon of 120, and the bright picture inside it has
        // the icon's full size. Only the part under the strip is seen, as a band of light.
        reward.TransShimmer = icon.Element("Shimmer", Place.Centre(IconSize / 4, IconSize));
        reward.TransShimmer.Object.Add<Mask>();
        reward.ImgIconShimmerMask = reward.TransShimmer.Image("Bright", Place.Centre(IconSize, IconSize));
        reward.ImgIconShimmerMask.IsSilhouette = true;
        reward.ImgIconShimmerMask.Color = Color.White.WithAlpha(0.6f);

        reward.IconSpriteCredit = PropPictures.Of(CurrencyUnit.CREDIT);
        reward.IconSpriteGem = PropPictures.Of(CurrencyUnit.GEM);
        reward.IconSpriteShard = PropPictures.Of(CurrencyUnit.SHARD);
        reward.IconSpriteXp = PropPictures.Experience;
        reward.TrailColorCredit = Pal.Coin;
        reward.TrailColorGem = Pal.Gem;
        reward.TrailColorShard = Pal.Shard;
        reward.TrailColorXp = Pal.Cyan;
        // The template is itself an element of the page, so it is switched off to keep it from
        // showing in the middle.
        icon.Object.SetActive(false);
        return icon.Object;
    }
}
