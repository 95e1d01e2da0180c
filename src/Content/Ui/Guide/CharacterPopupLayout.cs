using Quennarvolt.Content.Art.People;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Content.Ui.Guide;

/// <summary>The speaker stands before a card in their own colour, beside a white bubble with what they say.</summary>
internal static class CharacterPopupLayout
{
    private const float InSeconds = 0.5f;
    private const float NextSeconds = 0.35f;

    public static void Build(InterfaceRect page, ScreenCharacterPopup screen)
    {
        screen.SpriteCharacter = Array.ConvertAll(Enum.GetValues<ComicCharacter>(), CharacterPictures.Of);
        screen.StyleBackground = Array.ConvertAll(Enum.GetValues<ComicCharacterBackground>(), BackgroundOf);

        page.Panel("Dim", Place.Fill(-Kit.Beyond), ShapeStyle.Plain(Pal.Ink.WithAlpha(0.6f))).Object.Add<Button>().Clicked += screen.OnBtnTap;
        var panel = page.Element("Panel", Place.Centre(680, 300, y: 150));
        var bubble = panel.Decoration("Bubble", Place.Fill(150, 40, 0, 0), Styles.Popup);
        screen.TxtSpeechBubble = bubble.Label("Text", Place.Fill(124, 40, 30, 50), "", TextStyles.Body with { Size = 24, Paint = new(Pal.Ink3) });
        var tap = bubble.Text("Tap", Place.Bottom(30, 16, 124, 30), "UI.TAP_TO_CONTINUE", TextStyles.Caption.Sized(17), align: 1);
        tap.Color = Pal.Hot;
        screen.GameObjectTap = tap.Object;
        var ribbon = bubble.Decoration("Ribbon", Place.At(116, -26, 250, 50), Styles.Ribbon);
        screen.TxtName = ribbon.Label("Name", Place.Fill(20, 0, 20, 0), "", TextStyles.PopupTitle.InCapitals(), align: 0.5f);

        screen.ImgBackground = panel.Decoration("Card", Place.At(0, 30, 250, 270), screen.StyleBackground[0]).Get<Shape>()!;
        screen.ImgCharacter = screen.ImgBackground.Rect.Image("Speaker", Place.BottomCentre(3, 330, 330));
        screen.ImgCharacter2 = screen.ImgBackground.Rect.Image("Next speaker", Place.BottomCentre(3, 330, 330));
        panel.Object.Add<UICharacterPanel>();
        screen.Animation = panel.Object.Add<ClipPlayer>();
        screen.Animation.Clips = [In(), Next()];
    }

    private static AnimationClip In() =>
        new AnimationClip(ScreenCharacterPopup.ClipIn, InSeconds)
            .With("", Animated.Scale, new Curve(new(0, 0.8f), new(0.16f, 1.04f), new(0.26f, 1)))
            .With("Card/Next speaker", ObjectExtensions.SetAlpha, 0, 0)
            .Event(InSeconds, nameof(UICharacterPanel.AnimEventShowTap));

    /// <summary>The next speaker fades in over the last one, who is gone when they change places.</summary>
    private static AnimationClip Next() =>
        new AnimationClip(ScreenCharacterPopup.ClipNext, NextSeconds)
            .With("Card", Animated.Scale, new Curve(new(0, 1), new(0.08f, 1.05f), new(NextSeconds, 1)))
            .With("Card/Speaker", ObjectExtensions.SetAlpha, new Curve(new(0.08f, 1), new(0.16f, 0), new(0.2f, 0), new(0.24f, 1)))
            .With("Card/Next speaker", ObjectExtensions.SetAlpha, new Curve(new(0, 0), new(0.08f, 1), new(0.24f, 1), new(0.28f, 0)))
            .With("Bubble/Text", ObjectExtensions.SetAlpha, new Curve(new(0, 1), new(0.1f, 0), new(0.14f, 0), new(NextSeconds, 1)))
            .Event(0.1f, nameof(UICharacterPanel.AnimEventSetNextText))
            .Event(0.18f, nameof(UICharacterPanel.AnimEventSwitchCharacter))
            .Event(NextSeconds, nameof(UICharacterPanel.AnimEventShowTap));

    public static void ShowExample()
    {
        var popup = GameData.Instance.CharacterPopupData.CharacterPopups[^1];
        ScreenCharacterPopup.ShowCharacter(popup.NameNode, popup.Background, popup.Nodes);
    }

    /// <summary>Everybody but the trainer has one background, in the order of the characters.</summary>
    private static ShapeStyle BackgroundOf(ComicCharacterBackground background)
    {
        const int firstPilot = (int)ComicCharacter.QUOBRIN - (int)ComicCharacterBackground.QUOBRIN_BACKGROUND;
        var owner = background == ComicCharacterBackground.YSOLT_BACKGROUND_01 ? ComicCharacter.YSOLT_POSE_01 : (ComicCharacter)background + firstPilot;
        return Styles.Card(Characters.Find(owner).TrimColor, 22);
    }
}
