/*
 * Lets the player pick a track on either of two rows, the map or the cards, and go there or look
 * at a preview. Each row passes its choice on to the other, but the track in the middle of the
 * cards is what the text, the icon and the button go by. Passing cards refresh these at once,
 * while the map's markers are redrawn when the map arrives.
 */
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Hub.Ways;
using Quennarvolt.Game.Merge.Economy;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Game.Ui.Animations;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Ui.Texts;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.Hub.Tracks;

/// <summary>The way to the other tracks: a map above a card for each, which move together.</summary>
public sealed class ScreenMergeTrackSelect : ScreenMenu<ScreenMergeTrackSelect>
{
    /// <summary>True if a lesson waits here for the player, which counts as news.</summary>
    public static readonly Hook<Func<bool>> IsPlayerExpected = new("ScreenMergeTrackSelect.IsPlayerExpected");

    public Label NumUnlockedText = null!;
    public TrackRow Map = null!;
    public TrackRow Cards = null!;
    public DrawnElement Tabs = null!;
    public Button VisitTrackButton = null!;
    public Label VisitTrackText = null!;
    public Image TrackIconPicture = null!;

    /// <summary>The track that the player is at.</summary>
    public static TrackId CurrentTrack => Track.GetTrackFromCurrentlyLoadedScene()?.Id ?? Travel.CurrentMergeTrack;

    protected override string Title => Localise("TITLE_TEST_TRACK_SEL");

    public void OnVisitTrackButton()
    {
        if (IsInputBlocked)
            return;
        // Centred follows the cards while they still glide, so the button acts on the same track
        // that its text names.
        var track = Cards.Centred;
        // The button is disabled for the current track, but a tap on the centred card also leads
        // here through Confirmed. It then just returns to the hub without travelling.
        if (track == CurrentTrack)
        {
            GoToTopLevelMenu();
            return;
        }
        // Blocked before the journey starts, so that a second press ends at the check above.
        BlockInput();
        Sounds.Play(SoundGroups.GuiStartRace);
        if (OpenTracks.IsTrackOpen(track))
            Travel.ToTrack(track);
        else
            Travel.ToPreview(track);
    }

    protected override void GoBack() => GoToTopLevelMenu();

    protected override void OnRegisterScreen()
    {
        base.OnRegisterScreen();
        // The count adds up new track bonuses and the lesson: two bonuses and a waiting lesson
        // make 3.
        Features.RegisterNews(Feature.TRACK_SELECT, static () => NewTrackBonus.CountWaiting() + (IsPlayerExpected.Call() ? 1 : 0));
        // MoveTo doesn't raise Chosen, so the two rows can move each other without an endless
        // exchange.
        Map.Chosen += track => Cards.MoveTo(track);
        Cards.Chosen += track => Map.MoveTo(track);
        Cards.Passed += PresentChosen;
        Map.Arrived += ShowMarkers;
        Cards.Confirmed += OnVisitTrackButton;
    }

    protected override void OnShowScreen()
    {
        // Enter comes before MoveTo, which scales the cards right away: they start at a quarter of
        // their size instead of flashing up in full.
        Cards.Enter();
        Cards.MoveTo(CurrentTrack, atOnce: true);
        Map.MoveTo(CurrentTrack, atOnce: true);
        base.OnShowScreen();
        // Moving at once sets Centred without raising Passed, so the first track has to be
        // presented by hand.
        PresentChosen();
    }

    protected override void Draw()
    {
        NumUnlockedText.Text = string.Format(
            Localise("TEXT_UNLOCKED_NUM"),
            OpenTracks.GetNumOpenTracks(),
            GameData.Instance.TrackData.Tracks.Length
        );
        foreach (var card in Cards.Spots)
            card.Redraw();
        Tabs.Redraw();
        ShowChosen();
    }

    private void PresentChosen()
    {
        // Text and icon are set first, so that both effects run on those of the new track.
        ShowChosen();
        TrackIconPicture.FlickerIn();
        VisitTrackText.TickerText(delay: 0, fixedDuration: 0.2f);
    }

    private void ShowMarkers()
    {
        foreach (var marker in Map.Spots)
            marker.Redraw();
    }

    private void ShowChosen()
    {
        var track = GameData.Instance.TrackData.GetTrack(Cards.Centred)!;
        bool isHere = track.Id == CurrentTrack;
        // The current track is ruled out before the question whether a track is open, so it gets
        // its own text and a disabled button. An open track elsewhere gets VISIT_TRACK, a closed
        // one PREVIEW_TRACK.
        string text =
            isHere ? "CURRENT_TRACK"
            : OpenTracks.IsTrackOpen(track.Id) ? "VISIT_TRACK"
            : "PREVIEW_TRACK";
        VisitTrackText.Text = string.Format(Localise($"SCREEN_TEST_TRACK_SELECT.{text}"), track.Name.ToUpperInvariant());
        VisitTrackButton.IsInteractable = !isHere;
        TrackIconPicture.Sprite = track.Icon;
    }
}
