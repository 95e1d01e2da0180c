using Quennarvolt.Content.Actors;
using Quennarvolt.Content.App;
using Quennarvolt.Content.Art.Cards;
using Quennarvolt.Content.Art.People;
using Quennarvolt.Content.Art.Props;
using Quennarvolt.Content.Art.Ships;
using Quennarvolt.Content.Galleries;
using Quennarvolt.Content.Hub;
using Quennarvolt.Content.Hub.Printers;
using Quennarvolt.Content.Hub.Ways;
using Quennarvolt.Content.Meta;
using Quennarvolt.Content.Races;
using Quennarvolt.Content.Sound;
using Quennarvolt.Content.Store;
using Quennarvolt.Content.Tables;
using Quennarvolt.Content.Tracks;
using Quennarvolt.Content.Tracks.Cameras;
using Quennarvolt.Content.Tracks.Traffic;
using Quennarvolt.Content.Ui;
using Quennarvolt.Content.Ui.Guide;
using Quennarvolt.Game.App;
using Quennarvolt.Game.App.Online;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Hub;
using Quennarvolt.Game.Hub.Tracks;
using Quennarvolt.Game.Hub.Ways;
using Quennarvolt.Game.Merge.Armoury;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Money;
using Quennarvolt.Game.Merge.Printers;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Meta.Achievements;
using Quennarvolt.Game.Meta.Career;
using Quennarvolt.Game.Meta.Events;
using Quennarvolt.Game.Meta.Goals;
using Quennarvolt.Game.Meta.Profile;
using Quennarvolt.Game.Races;
using Quennarvolt.Game.Races.Menus;
using Quennarvolt.Game.Services.Accounts;
using Quennarvolt.Game.Services.Ads;
using Quennarvolt.Game.Services.Downloads;
using Quennarvolt.Game.Services.Purchases;
using Quennarvolt.Game.Store;
using Quennarvolt.Game.Store.Items;
using Quennarvolt.Game.Store.Page;
using Quennarvolt.Game.Tutorials.FeatureLessons;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Weapons;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Content;

/// <summary>Tells the platform everything that the game brings along.</summary>
public static class GameContent
{
    /// <summary>
    /// Names things, and makes none: a window may open meanwhile on the main thread. Services begin in <see cref="Begin"/>.
    /// </summary>
    public static void Register()
    {
        Application.Starting += Begin;
        GameTables.Register();
        ShopPurchases.Store = new GemStore();
        FillHooks();
        RegisterPictures();
        SoundLibrary.RegisterEffects();
        RegisterScreens();
        RegisterScenes();
    }

    /// <summary>The same for tests that open a gallery or a screen by itself.</summary>
    public static void RegisterWithGalleries()
    {
        Register();
        SceneGalleries.Register();
    }

    /// <summary>Answers what lower folders ask of higher ones, as far as no screen has the answer.</summary>
    private static void FillHooks()
    {
        Features.IsUnlocked.Fill(PilotProgress.IsFeatureUnlocked);
        Features.IsWayShown.Fill(Lessons.IsWayShown);
        Features.ReturnToTrack.Fill(Travel.BackToTrack);
        ScreenMergeTrackSelect.IsPlayerExpected.Fill(Lessons.IsMapUnexplained);
        ScreenRaceMenu.ChooseFirstRace.Fill(FirstQuickRace.TryChoose);
        Earnings.BonusOfTrack.Fill(static track => AllAchievements.Of(track).EarningsBonus);
        PickupPad.LevelOf.Fill(OwnedWeapons.GetHighestOwnedLevel);
        RaceSession.Profile.Fill(static () => PlayersProfile.Card);
        RaceSession.UseTicket.Fill(static () => RaceEvents.Chosen.TryUseTicket());
        RaceSession.ReturnTicket.Fill(static () => RaceEvents.Chosen.Tickets.GiveBack());
        ShopPurchases.Claim.Fill(StoreItems.Claim);
        StoreWay.OfferOnPanel.Fill(static (goods, onClosed) => ScreenStorePanel.Instance!.Show(goods, onClosed));
        PremiumStoreItemLootBox.Reveal.Fill(ShowBox);
    }

    /// <summary>
    /// Shows what was in a box that was bought in the shop or on the hub, and leads back there. Elsewhere nothing is shown.
    /// </summary>
    private static void ShowBox(IReadOnlyList<RewardAmount> things, Rarity rarity)
    {
        if (ScreenPremiumStore.Instance is { IsShowing: true })
            Travel.ToBox(things, rarity, static () => Travel.ToStore());
        else if (ScreenMainUI.Instance is { IsShowing: true })
            Travel.ToBox(things, rarity, static () => Travel.ToTrack());
    }

    /// <summary>
    /// Starts everything that follows what happens in any scene, also in one that is opened alone. A new service gets its <c>Watch</c> called
    /// here; one that only the whole game needs, or that is a component, belongs to <see cref="StartUpScenes"/>.
    /// </summary>
    private static void Begin()
    {
        SaveData.Watch();
        AppOpenCloseEvents.AppOpened += SaveData.Load;
        AppOpenCloseEvents.AppClosed += SaveData.Save;
        new SceneObject("Time").Add<InternetTime>();
        ScreenStack.CurrentLocationChanged += static () => Log.Info($"ScreenFacade: {ScreenStack.Instance.CurrentLocation}");
        AccountPicture.Watch();
        AdMoments.Watch();
        PlayersProfile.Watch();
        RaceSession.RaceStarted += static () => GlobalDownloadQueue.Instance.Pause(true, typeof(RaceSession));
        RaceSession.RaceLeft += static () => GlobalDownloadQueue.Instance.Pause(false, typeof(RaceSession));
        PlayersPrinters.Watch();
        PlayerRecord.Watch();
        PilotCareer.Watch();
        PlayerDeeds.Watch();
        FirstQuickRace.Watch();
        AllAchievements.Watch();
        ConnectedGameService.Watch();
        DailyGoals.Watch();
        DailyGifts.Watch();
        RaceEvents.Watch();
        RoundScene.Watch();
    }

    private static void RegisterPictures()
    {
        ShipPictures.Register();
        CardModels.Register();
        PropPictures.Register();
        ThingPictures.Register();
        WeaponPictures.Register();
        SignPictures.Register();
        PlacePictures.Register();
        CharacterPictures.Register();
        SpeakerPictures.Register();
        HandPictures.Register();
    }

    private static void RegisterScreens()
    {
        SortingLayers.Define("Default", CountersInFront.SortingLayer);
        FeatureTable.Register();
        HubScreens.RegisterAll();
        MetaScreens.RegisterAll();
        RaceScreens.RegisterAll();
        StoreScreens.RegisterAll();
        CommonScreens.RegisterAll();
    }

    private static void RegisterScenes()
    {
        StartUpScenes.RegisterAll();
        TrackScene.RegisterAll();
        RoundScene.RegisterAll();
        PrinterRoomScene.RegisterAll();
        ShipTemplates.Register();
        Encounters.Register();
        PooledObjects.Register();
        CameraTemplates.Register();
    }
}
