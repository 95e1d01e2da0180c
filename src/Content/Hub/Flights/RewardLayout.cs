/*
 * Sets up the rewards that fly across the screen. Build gives the screen its flights, the kinds
 * that it can owe and the look of each kind. Flights is open to other screens too: it makes a
 * scaled element with a pool of icons and attaches a flight controller of the wanted type. Icon
 * builds the hidden template that the pool is given.
 */
using Quennarvolt.Content.Art.Props;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Pools;
using Quennarvolt.Game.Hub.Flights;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Content.Hub.Flights;

/// <summary>The icons that fly to the counters, each with a ribbon in its colour.</summary>
internal static class RewardLayout
{
    private const float IconSize = 120;
    /// <summary>
    /// The pool's size. When all are in the air, the oldest one is taken for the next reward.
    /// </summary>
    private const int IconCount = 100;

    /// <summary>Size of the flights' units in those of the screens.</summary>
    private const float Scale = 0.45f;

    /// <summary>
    /// Over the flight, from 0 to 1, the icon pops up to 1.15, keeps its full size from 0.3 to 0.8
    /// and shrinks to 0.6 on arrival.
    /// </summary>
    private static readonly Curve Size = new(new(0, 0.4f), new(0.15f, 1.15f), new(0.3f, 1), new(0.8f, 1), new(1, 0.6f));

    public static void Build(InterfaceRect page, ScreenLayerReward screen)
    {
        screen.IsLayer = true;
        screen.Flights = Flights<RewardFlights>(page, IconCount);
        screen.Owed = [RewardKind.Xp, .. PrizeLooks.Kinds];
        screen.Looks =
        [
            new(RewardKind.Coins, PropPictures.Of(CurrencyUnit.CREDIT), Gradient.Fading(Palette.Coin)),
            new(RewardKind.Xp, PropPictures.Experience, Gradient.Fading(Palette.Cyan)),
            new(RewardKind.Gems, PropPictures.Of(CurrencyUnit.GEM), Gradient.Fading(Palette.Gem)),
            new(RewardKind.Shards, PropPictures.Of(CurrencyUnit.SHARD), Gradient.Fading(Palette.Shard)),
        ];
    }

    /// <summary>Adds flying icons, in an element of their own.</summary>
    public static T Flights<T>(InterfaceRect page, int count)
        where T : ActiveCopies<FlyingReward>, new()
    {
        // A point without size in the middle of the page. Inside it an icon of 120 measures 54 in
        // the screen's units, and positions scale alike.
        var sky = page.Element("Flights", Place.Centre(0, 0));
        sky.LocalScale = new(Scale);
        var pool = sky.Object.Add<TemplatePool>();
        (pool.Templates, pool.Shortage) = ([new TemplatePool.TemplateInfo(Icon(page), count)], PoolShortage.Oldest);
        var flights = sky.Object.Add<T>();
        // The pool has its template and its rule for shortage before the flights get it; keep that
        // order.
        flights.UsePool(pool);
        return flights;
    }

    private static SceneObject Icon(InterfaceRect page)
    {
        var icon = page.Element("Icon", Place.Centre(IconSize, IconSize));
        var reward = icon.Object.Add<FlyingReward>();
        reward.ScaleCurve = Size;
        reward.TrailRenderer = icon.Element<MovingTrail>("Trail", Place.Centre(1, 1));
        reward.TrailRenderer.Width = IconSize * 0.3f;
        reward.IconPicture = icon.Image("Picture", Place.Fill());

        // A strip of 30, a quarter of the icon, masks a white silhouette of full size, so only a
        // narrow band of it shows as a gleam.
        reward.Shimmer = icon.Element("Shimmer", Place.Centre(IconSize / 4, IconSize));
        reward.Shimmer.Object.Add<Mask>();
        reward.BrightIcon = reward.Shimmer.Image("Bright", Place.Centre(IconSize, IconSize));
        reward.BrightIcon.IsSilhouette = true;
        reward.BrightIcon.Color = Color.White.WithAlpha(0.6f);

        // The template itself stays hidden; it only serves to be copied.
        icon.Object.SetActive(false);
        return icon.Object;
    }
}
