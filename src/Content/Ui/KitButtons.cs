using Quennarvolt.Content.Art.Props;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Ui.Animations;
using Quennarvolt.Game.Ui.Texts;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Text;

namespace Quennarvolt.Content.Ui;

/// <summary>Ready-made buttons, and what stands on them.</summary>
public static class KitButtons
{
    private static readonly AnimationClip FlagWave = new AnimationClip("Wave", 0.32f)
        .With("Content/Icon", Animated.TurnZ, new Curve(new(0, 0), new(0.07f, 26), new(0.16f, -24), new(0.24f, 14), new(0.32f, 0)))
        .With("Content/Icon", Animated.Scale, new Curve(new(0, 1), new(0.1f, 1.5f), new(0.22f, 1.5f), new(0.32f, 1)));

    extension(Button button)
    {
        public Label Label => button.GetInChildren<Label>(includeInactive: true)!;

        public IconMark Icon => button.GetInChildren<IconMark>(includeInactive: true)!;

        public UITextIcon Price => button.GetInChildren<UITextIcon>(includeInactive: true)!;

        /// <summary>Holds text and icon in the middle.</summary>
        public InterfaceRect Content => (InterfaceRect)button.Transform.Find("Content")!;
    }

    /// <summary>A leaning button with a text, and an icon before it if there is one.</summary>
    public static Button TextButton(
        this InterfaceRect parent,
        string name,
        Place place,
        ButtonLook look,
        string key,
        Action? onClick = null,
        string? icon = null
    )
    {
        var button = parent.Button(name, place, look, onClick).GivesWay();
        float size = TextSize(button);
        var content = button.AddContent(size * 0.3f);
        if (icon is not null)
            content.Icon("Icon", Place.Sized(size * 1.15f, size * 1.15f), icon, look.Text, look.Shadow);
        content.ButtonText(key, size, look);
        return button;
    }

    /// <summary>Buys something: the currency's picture and the price.</summary>
    public static Button PriceButton(
        this InterfaceRect parent,
        string name,
        Place place,
        CurrencyUnit currency,
        string price,
        Action? onClick = null,
        ButtonLook? look = null
    )
    {
        look ??= currency == CurrencyUnit.CREDIT ? ButtonLook.BuyForCoins : ButtonLook.Buy;
        var button = parent.Button(name, place, look, onClick).GivesWay();
        button.Role = FocusRole.Deliberate;
        // A double click pays once: the next click would buy another one.
        if (currency == CurrencyUnit.GEM)
            button.Clicked += button.ChangeMeaning;
        float size = TextSize(button);
        var content = button.AddContent(size * 0.25f);
        var tag = content.Object.Add<UITextIcon>();
        tag.Image = content.Image("Currency", Place.Sized(size * 1.5f, size * 1.5f));
        tag.Text = content.ButtonText("", size, look);
        tag.SetTextImage(price, PropPictures.Of(currency));
        return button;
    }

    /// <summary>Adds an amount after the text of a button, with the currency's picture if there is one.</summary>
    public static Button WithAmount(this Button button, Sprite? currency, string amount)
    {
        var content = button.Content;
        float size = TextSize(button);
        if (currency is not null)
            content.Image("Currency", Place.Sized(size * 1.3f, size * 1.3f), currency);
        content.ButtonText("", size, ButtonLook.Primary).Text = amount;
        return button;
    }

    public static Button IconButton(
        this InterfaceRect parent,
        string name,
        Place place,
        ButtonLook look,
        string icon,
        Action? onClick = null
    )
    {
        var button = parent.Button(name, place, look, onClick);
        float size = Math.Min(button.Rect.Width, button.Rect.Height) * 0.7f;
        button.Rect.Icon("Icon", Place.Centre(size, size), icon, look.Text, look.Shadow);
        return button;
    }

    /// <summary>A square tile over the 3D view with an icon, and a short word below it unless the key is empty.</summary>
    public static Button TileButton(
        this InterfaceRect parent,
        string name,
        Place place,
        Color top,
        Color bottom,
        string icon,
        string key,
        Action? onClick = null
    )
    {
        var look = ButtonLook.Tile(top, bottom);
        var button = parent.Button(name, place, look, onClick);
        bool hasWord = key.Length > 0;
        button.Rect.Icon("Icon", hasWord ? Place.Fill(14, 8, 14, 22) : Place.Fill(13), icon, look.Text, look.Shadow);
        if (hasWord)
            button.Rect.Text("Text", Place.Bottom(20, 2, 3, 3), key, TextStyles.Caption, align: 0.5f);
        return button;
    }

    /// <summary>Lets a button pulse: the one on a screen that the player should press now. It rests while it can't be used.</summary>
    public static Button Pulsing(this Button button, float delay = 0)
    {
        var pulse = button.Object.Add<UIAnimScale>();
        (pulse.Curve, pulse.Delay) = (Motion.Pulse, delay);
        button.Get<ButtonEffects>()!.Invitation = pulse;
        return button;
    }

    /// <summary>Lets a button that starts a race wave its flag first.</summary>
    public static Button WavesFlag(this Button button, Action onWaved)
    {
        var press = button.Object.Add<ButtonPress>();
        press.Animation = button.Object.Add<ClipPlayer>();
        press.Animation.Clips = [FlagWave];
        press.SoundGroup = SoundGroups.GuiStartRace;
        press.Played += onWaved;
        return button;
    }

    /// <summary>Gives a button the sound of one that leads back.</summary>
    public static Button LeadsBack(this Button button)
    {
        button.Get<ButtonEffects>()!.Sound = ButtonEffects.ButtonSound.Back;
        return button;
    }

    /// <summary>Lets a button shrink under the finger. Small buttons do without: each shrinks by the same width, so hardly anything of them would be left.</summary>
    internal static Button GivesWay(this Button button)
    {
        button.Get<ButtonEffects>()!.PressEffect = ButtonEffects.PressEffectKind.SHRINK;
        return button;
    }

    /// <summary>Gives a button its sound. The shape itself shows whether it is pressed or off.</summary>
    internal static Button WithSound(this Button button)
    {
        var effects = button.Object.Add<ButtonEffects>();
        effects.PressEffect = ButtonEffects.PressEffectKind.NONE;
        effects.SetAlphaBasedOnInteractability = false;
        return button;
    }

    internal static Button Button(this InterfaceRect parent, string name, Place place, ButtonLook look, Action? onClick) =>
        parent.Button(name, place, look.Shape, onClick).WithSound();

    private static float TextSize(Button button) => MathF.Round(button.Rect.Height * 0.46f);

    private static InterfaceRect AddContent(this Button button, float spacing) =>
        button.Rect.CentredRow("Content", Place.Fill(14, 4, 14, 4), spacing);

    private static Label ButtonText(this InterfaceRect content, string key, float size, ButtonLook look)
    {
        var style = TextStyles.Button with { Size = size, Paint = new GlyphPaint(Color.White, look.Shadow) };
        var label = content.Text("Text", Place.Sized(10, 10), key, style);
        label.Color = look.Text;
        return label;
    }
}
