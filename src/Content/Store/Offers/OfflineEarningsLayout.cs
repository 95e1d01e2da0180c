using System.Numerics;
using GameDefines;
using Quennarvolt.Content.Props;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Services.Monetisation.Ads;
using Quennarvolt.Game.Store;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering.Effects;

namespace Quennarvolt.Content.Store;

internal static class OfflineEarningsLayout
{
    public static void Build(InterfaceRect page, ScreenOfflineEarnings screen)
    {
        var popup = page.FittedPopup("UI.AWAY.TITLE", 620);
        popup.Text("Text", Place.Sized(0, 0), "UI.AWAY.BODY", KitPopups.Reading, align: 0.5f);
        AddAmount(popup.Panel("Amount", Place.Sized(0, 190), Styles.Card(Pal.Player)), screen);
        AddMultipliers(popup.ButtonRow(104), screen);
        screen._timeLimitPanel = AddTimeLimit(popup.Panel("Time", Place.Sized(0, 224), Styles.Panel));
        popup.ButtonRow(92).TextButton("Collect", Place.Sized(360, 92), ButtonLook.Primary, "BTN_CLAIM", screen.OnBtnCollect);
    }

    private static void AddAmount(InterfaceRect card, ScreenOfflineEarnings screen)
    {
        card.Light(Place.Fill(40, 10, 40, 10), Color.White.WithAlpha(0.4f), 40);
        var coin = card.Image("Coin", Place.At(44, 29, 132, 132), PropPictures.Of(eCurrencyUnit.CREDIT));
        screen._gameObjectReward = coin.Rect;
        screen._textOfflineEarnings = card.Label("Coins", Place.Fill(196, 0, 24, 0), "", (TextStyles.Number with { Size = 62 }).Shadowed(3));
        screen._coinEffect = AddCoinBurst(card);
    }

    private static ParticleSystem AddCoinBurst(InterfaceRect card)
    {
        var burst = card.SparkBurst("Burst", Place.At(105, 90, 10, 10), count: 30, seconds: 0.9f, speed: 900, size: 26);
        burst.Get<Sparks>()!.Sprite = PropPictures.Of(eCurrencyUnit.CREDIT);
        burst.StartColor = Color.White;
        burst.Gravity = 1600;
        burst.Drag = 1.5f;
        burst.EndSize = 16;
        burst.EndColor = Color.White.WithAlpha(0);
        return burst;
    }

    /// <summary>For a video on the left, for gems on the right.</summary>
    private static void AddMultipliers(InterfaceRect row, ScreenOfflineEarnings screen)
    {
        var video = row.Button("Watch", Place.Sized(256, 104), ButtonLook.Buy, screen.OnBtnWatchAd);
        screen._btnRewardBonus_RewardVid = video;
        screen._adBtnStateController = video.Object.Add<RewardAdButtonStateController>();
        screen._txtRewardVidBonus = Bonus(video.Rect);
        var line = BottomLine(video.Rect);
        screen._gameobjectAdBtnIcon = line.Icon("Icon", Place.Sized(28, 28), "television-play").Object;
        screen._txtAdBtnClaim = line.Label("Text", Place.Sized(10, 32), "", TextStyles.Button with { Size = 24 });

        var gems = row.Button("Multiply", Place.Sized(256, 104), ButtonLook.Buy, screen.OnBtnGems);
        screen._btnRewardBonus_Gems = gems;
        screen._txtGemsBonus = Bonus(gems.Rect);
        line = BottomLine(gems.Rect);
        line.Image("Gem", Place.Sized(34, 34), PropPictures.Of(eCurrencyUnit.GEM));
        screen._txtGemsBonusCost = line.Label("Cost", Place.Sized(10, 32), "", TextStyles.Button with { Size = 24 });
    }

    private static Label Bonus(InterfaceRect button) =>
        button.Label("Bonus", Place.Top(56, 4), "", (TextStyles.Number with { Size = 46 }).Shadowed(2), align: 0.5f);

    private static InterfaceRect BottomLine(InterfaceRect button)
    {
        var content = button.Element("Content", Place.Bottom(36, 8, 10, 10));
        var line = content.Line(Axis.Horizontal, 6);
        line.AlignX = line.AlignY = 0.5f;
        line.GivesWidth = line.FillsHeight = true;
        return content;
    }

    private static ScreenOfflineEarnings_TimeLimitPanel AddTimeLimit(InterfaceRect panel)
    {
        var limit = panel.Object.Add<ScreenOfflineEarnings_TimeLimitPanel>();
        limit._txtOfflineTime = panel.Label("Away", Place.Top(34, 14, 20, 20), "", TextStyles.Label, align: 0.5f);
        var track = panel.Panel("Bars", Place.Top(30, 84, 34, 34), Styles.BarTrack);
        var room = track.Element("Room", Place.Fill(3));
        limit._transBarLimit = room.Panel("Limit", Place.Fill(), ShapeStyle.Plain(Pal.PanelLine.WithAlpha(0.7f), 4));
        limit._transBarCurrent = room.Panel("Current", Place.Fill(), Styles.BarFill(Pal.Cyan, Pal.Player));

        var marker = room.Element("Marker", new Place(new Vector2(1, 0), Vector2.One, new Vector2(-30, -4), new Vector2(30, 30)));
        marker.Panel("Line", Place.Fill(28, 28, 28, 0), ShapeStyle.Plain(Pal.Coin, 2));
        limit._transTimeLimitMarker = marker;
        limit._txtTimeLimit = marker.Label("Hours", Place.Top(26), "", TextStyles.Label, align: 0.5f);
        limit._txtTimeLimit.Color = Pal.Coin;

        var caption = TextStyles.Caption with { Size = 16 };
        limit._txtTimeMin = panel.Label("Min", Place.At(34, 118, 60, 22), "", caption);
        limit._txtTimeMax = panel.Label("Max", Place.TopRight(34, 118, 60, 22), "", caption, align: 1);
        limit._txtTitle = panel.Label("Title", Place.Bottom(30, 42, 20, 20), "", TextStyles.Label with { Size = 20 }, align: 0.5f);
        panel.Text("Body", Place.Bottom(26, 16, 20, 20), "UI.AWAY.LIMIT_BODY", caption with { Size = 18 }, align: 0.5f).Color = Pal.Body;
        return limit;
    }
}
