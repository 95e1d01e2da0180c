/*
 * Builds a scrolling page of moving widgets and adds small components that keep them going. In the
 * grid of Animations, NamedTile makes a tile, Sample or Ship puts the moving part into it, and
 * Replayed and Followed return the part they were given, so that its animation can be added at the
 * end of the chain. Repeating restarts what plays once, while Stoppable, StayingDown, Approaching,
 * Swinging and Waving drive their own object in OnUpdate. Numbers fills the cards that NumberCard
 * makes for the pooled list.
 */
using System.Globalization;
using System.Numerics;
using Quennarvolt.Content.Art.Ships;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.DevTools.Shooting;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Framework.StartUp;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Game.Hub.Garage;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Animations;
using Quennarvolt.Game.Ui.Input;
using Quennarvolt.Game.Ui.Lists;
using Quennarvolt.Game.Ui.Texts;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Content.Galleries;

/// <summary>Every widget that moves, to watch and to press. What plays only once starts again every two seconds.</summary>
internal static class MotionGallery
{
    private const float CardWidth = 120;

    /// <summary>
    /// Size of a grid cell as well as of the tile in it. Five tiles and four gaps of 10 make 5 *
    /// 128 + 40 = 680, the width of the page's sections.
    /// </summary>
    private static readonly Vector2 Tile = new(128, 122);

    public static void Build()
    {
        var screen = Building.NewCanvas("Gallery").Rect;
        screen.MenuBackground();
        var page = screen.ScrollList("Page", Place.Fill(), spacing: 14, padding: new Padding(20, 20, 18, 18)).Content!;
        // Room for four rows and the three gaps of 10 between them: 4 * 122 + 30 = 518. The twenty
        // tiles fill the four rows of five, so one more tile needs another row here.
        Animations(page.Element("Animations", Place.Sized(680, 4 * Tile.Y + 30)));
        Buttons(page.Element("Buttons", Place.Sized(680, 62)));
        var swing = page.Panel("Swing", Place.Sized(680, 50), Styles.Panel);
        // Writes out the same function that moves the sample, so text and movement can't drift
        // apart.
        swing.Label("Way", Place.Fill(20, 0, 20, 0), $"{Swinging.Way}", TextStyles.Row);
        swing.Panel("Sample", Place.Centre(34, 34, 0, 0), Styles.Card(Palette.Player)).Object.Add<Swinging>();
        var ship = page.Panel("Ship", Place.Sized(680, 296), Styles.Panel).ShipViewer("Viewer", Place.TopCentre(0, 296, 296), size: 296);
        ship.ShowsThrusters = true;
        ship.SetShip(GameData.Instance.GetShipData(ItemId.SHIP_17)!);
        var typed = page.Panel("Text", Place.Sized(680, 50), Styles.Panel)
            .Label("Typed", Place.Fill(20, 0, 20, 0), "A text that types itself", TextStyles.Row);
        // Being switched off and on makes the ticker start its text again.
        typed.Rect.Replayed().Object.Add<TextTicker>().AddCursor = true;
        page.TextField("Field", Place.Sized(680, 50), "UI.NAV.PILOT");
        // The page's object carries the owner, which tells the list how many elements there are
        // and fills the cards.
        var numbers = page.PooledList<HorizontalScrollingPooledList>("List", Place.Sized(680, 130), page.Object.Add<Numbers>(), NumberCard);
        // Flips the element size between 120 and 90, to show the list laying itself out anew. The
        // exact comparison of floats works because the size is only ever set to one of these two
        // constants.
        page.Object.Add<Repeating>().Action = _ =>
            numbers.SetListElementSize(numbers.ListElementSize == CardWidth ? CardWidth * 0.75f : CardWidth);
        var empty = page.Panel("Empty", Place.Sized(680, 50), Styles.Panel);
        empty.Label("Text", Place.Fill(20, 0, 20, 0), "A list without elements", TextStyles.Row);
        empty.PooledList<HorizontalScrollingPooledList>("List", Place.Fill(), empty.Object.Add<ScrollUpgrades>(), NumberCard);
    }

    private static void Animations(InterfaceRect grid)
    {
        grid.Grid(Tile, new Vector2(10));
        grid.Sample("Flicker in").Replayed().Object.Add<UIAnimFlickerIn>();
        // This sample stays switched on, so it can carry its own Repeating, which hands the
        // sample's object to the action.
        grid.Sample("Pop").Object.Add<Repeating>().Action = static sample => ScalePopper.Pop(sample, popScale: 1.6f);

        UIAnimScale.Pulse(grid.Sample("Pulse").Object);
        var pulse = grid.Sample("Pulse fade").Object.Add<UIAnimPulseFade>();
        pulse.ScaleEnd = new Vector3(1.5f);
        // The curve falls from 1 at the start to 0 at the end, so the sample fades out while it
        // grows to one and a half times its size.
        pulse.AnimCurveAlpha = Curve.Linear(0, 1, 1, 0);
        grid.Sample("Spin").Object.Add<UIAnimSpin>();
        var turning = grid.Sample("Random turns");
        turning.Object.Add<UIAnimRandomRotations>().Targets = [turning];
        grid.Sample("Random sizes").Object.Add<UIAnimRandomScaleAdjustments>();
        grid.Sample("Flickers").Object.Add<UIAnimRandomFlickers>();
        grid.Sample("Shimmer").Object.Add<UIAnimShimmer>();
        grid.Ship("Hue").Object.Add<UISetHue>().Hue0to1 = 0.4f;
        var boosted = grid.NamedTile("Idle boost").Panel("Tag", Place.Centre(76, 34, 0, -10), Styles.SaleTag);
        var boost = boosted.IdleBoost(boosted.Label("Bonus", Place.Fill(4, 0, 4, 0), "+50%", TextStyles.Label, align: 0.5f));
        boosted.Object.SetActive(false);
        // The tag has just been switched off and would get no updates of its own, so the grid,
        // which stays on, calls Show for it.
        grid.Object.Add<Repeating>().Action = _ => boost.Show();
        grid.Sample("Expand").Replayed().Object.Add<UIAnimExpand>();
        grid.Sample("Fade").Replayed().Object.Add<UIAnimFade>();
        grid.Sample("Colour").Replayed().Object.Add<UIAnimImageColorLerp>();
        // The way back starts when the way out is complete. Both take 0.8 + 0.8 = 1.6 seconds, so
        // the sample is white again before Repeating starts the next round after 2 seconds.
        grid.Sample("Colour and back").Object.Add<Repeating>().Action = static sample =>
            Tweening.TweenColor(
                sample.Get<Shape>()!,
                Palette.Hot,
                0.8f,
                from: Color.White,
                how: new() { OnComplete = () => Tweening.TweenColor(sample.Get<Shape>()!, Color.White, 0.8f) }
            );
        grid.Sample("Wave").Object.Add<Waving>();
        grid.Sample("Approach").Followed().Object.Add<Approaching>();
        grid.Sample("Press to stop").Object.Add<Stoppable>();
        grid.Sample("Stays down").Object.Add<StayingDown>();
        var tank = grid.NamedTile("Bubbles");
        var bubbles = tank.Element("Water", Place.Fill(4, 4, 4, 28)).Object.Add<Bubbles>();
        bubbles.Count = tank.Label("Count", Place.Top(20, 4, 4, 4), "", TextStyles.Caption, align: 0.5f);
        // Bubbles is set to start as a start-up job, and the proxy added below is what points to
        // it. The label for the count is handed over before that.
        bubbles.InitType = InitializeType.StartUpJob;
        bubbles.Object.Add<InitialisationProxy>().TargetScript = bubbles;
    }

    private static void Buttons(InterfaceRect row)
    {
        row.Line(Axis.Horizontal, 14).FillsWidth = true;
        // Goes through the enum itself, so a new kind of press effect gets its button without a
        // change here.
        foreach (var effect in Enum.GetValues<ButtonEffects.PressEffectKind>())
        {
            var button = row.Button($"{effect}", Place.Sized(10, 62), ButtonLook.Secondary.Shape);
            button.Rect.Label("Text", Place.Fill(10, 0, 10, 0), $"{effect}", TextStyles.Label, align: 0.5f);
            button.Object.Add<ButtonEffects>().PressEffect = effect;
        }
        row.TextButton("Shine", Place.Sized(10, 62), ButtonLook.Buy, "BTN_CLAIM").Rect.Shine();
    }

    private static InterfaceRect NumberCard(InterfaceRect list)
    {
        var card = list.Panel("Card", Place.Sized(CardWidth, 120), Styles.Card(Palette.Rarity[2]));
        // Left empty, because Numbers writes the text when the list puts the card to use. It finds
        // the label by its type among the card's children, so a second label could be taken for
        // it.
        card.Label("Number", Place.Fill(), "", TextStyles.Number, align: 0.5f);
        return card;
    }

    /// <summary>Adds a tile and returns the part of it that is to move.</summary>
    private static InterfaceRect Sample(this InterfaceRect grid, string name) =>
        grid.NamedTile(name).Panel("Sample", Place.Centre(60, 60, 0, -10), Styles.Card(Palette.Player));

    private static InterfaceRect Ship(this InterfaceRect grid, string name)
    {
        var picture = AssetLibrary.Find<Sprite>(ShipPictures.NameOf(ItemId.SHIP_17, isLarge: false));
        return grid.NamedTile(name).Image("Ship", Place.Centre(100, 100, 0, -10), picture).Rect;
    }

    private static InterfaceRect NamedTile(this InterfaceRect grid, string name)
    {
        var tile = grid.Panel(name, Place.Sized(Tile.X, Tile.Y), Styles.Panel);
        tile.Label("Name", Place.Bottom(24, 2, 4, 4), name, TextStyles.Caption, align: 0.5f);
        return tile;
    }

    /// <summary>Adds a card behind the sample, which follows it along each axis in another way.</summary>
    private static InterfaceRect Followed(this InterfaceRect sample)
    {
        // The sample must already lie in a tile, since the follower becomes its sibling at the
        // same place and of the same size.
        var card = ((InterfaceRect)sample.Parent!).Panel("Follower", Place.Centre(60, 60, 0, -10), Styles.Card(Palette.Hot));
        // Taking over the sample's index pushes the sample one place on, so the follower is drawn
        // first and lies behind it.
        card.SiblingIndex = sample.SiblingIndex;
        var follower = card.Object.Add<SmoothedFollower>();
        (follower.Target, follower.Moment) = (sample, SmoothedFollower.UpdateType.FixedUpdate);
        // X lags behind smoothly, Y is taken over at once and the turn has a smoothing of its own.
        // Approaching changes X and the turn, so those are the two where a lag can be seen.
        follower.PositionX = new SmoothingSpec(SmoothingType.Lambda, 0.2f);
        follower.PositionY = new SmoothingSpec(SmoothingType.NoSmooth);
        follower.RotationZ = new SmoothingSpec(SmoothingType.Exp, 0.08f);
        return sample;
    }

    /// <summary>Switches the sample off and on again and again.</summary>
    private static InterfaceRect Replayed(this InterfaceRect sample)
    {
        // Sits on the parent, so that switching the sample doesn't touch the timer. The sample
        // therefore needs a parent, and one of its own if it is to have its own timer.
        var repeating = sample.Parent!.Object.Add<Repeating>();
        repeating.Action = _ =>
        {
            // Off and on within one call: components on the sample that start when they are
            // switched on play again, and no frame is drawn in between.
            sample.Object.SetActive(false);
            sample.Object.SetActive(true);
        };
        return sample;
    }

    private sealed class Repeating : Component
    {
        private const float Seconds = 2;

        /// <summary>
        /// Has to be set right after the component is added, before its first update.
        /// </summary>
        public Action<SceneObject> Action = null!;

        /// <summary>
        /// Starts at 0, so the action runs in the first update and not only after two seconds.
        /// </summary>
        private float _wait;

        protected override void OnUpdate()
        {
            // Unscaled time keeps the gallery going even when game time is slowed or stopped.
            _wait -= Clock.UnscaledDelta;
            if (_wait > 0)
                return;
            // Set anew and not added to, so after a long frame the action runs once and doesn't
            // catch up on missed rounds.
            _wait = Seconds;
            Action(Object);
        }
    }

    /// <summary>Turns until it is pressed, and goes on with the next press.</summary>
    private sealed class Stoppable : Component, IPointerDown
    {
        /// <summary>
        /// One token for all turns: while it is cancelled no new turn starts, and Reset makes it
        /// usable for the next.
        /// </summary>
        private readonly Tweening.CancellationToken _turning = new();
        private Routine? _turn;

        public void OnPointerDown(PointerEvent pointer)
        {
            if (_turning.IsCancelled)
                _turning.Reset();
            else
                _turning.Cancel();
        }

        protected override void OnUpdate()
        {
            // A new turn starts only when none is running. Before the first one _turn is null,
            // which doesn't match the pattern and lets it start.
            if (_turning.IsCancelled || _turn is { IsOver: false })
                return;
            // Read from the object, so after a stop in the middle the turn goes on from there:
            // stopped at 30 degrees, it next runs from 30 to 120.
            float angle = Transform.LocalEuler.Z;
            _turn = Tweening.Tween(
                angle,
                angle + 90,
                0.6f,
                turned => Transform.LocalEuler = new Vector3(0, 0, turned),
                new()
                {
                    Ease = Easing.EaseType.EaseInOut,
                    Owner = Object,
                    Cancellation = _turning,
                }
            );
        }
    }

    /// <summary>Sinks in gradually after a press, and comes up again after the next.</summary>
    private sealed class StayingDown : Component, IPointerDown
    {
        private const float Depth = 0.4f;

        private AnalogButton _button = null!;

        /// <summary>
        /// Only passes the press on. As the button is a toggle, one press sends its value up and
        /// the next sends it down.
        /// </summary>
        public void OnPointerDown(PointerEvent pointer) => _button.OnPressed();

        protected override void OnCreated()
        {
            // A straight line from 0 to 1, used for both ways; only the times differ.
            var way = Curve.Linear(0, 0, 1, 1);
            _button = Object.Add<AnalogButton>();
            _button.IsToggle = true;
            _button.Params = new AnalogButtonParams
            {
                DownTime = 0.4f,
                UpTime = 0.25f,
                DownCurve = way,
                UpCurve = way,
            };
        }

        /// <summary>
        /// The scale follows the button's value: 1 at value 0, 0.8 at a half and 0.6 when fully
        /// down.
        /// </summary>
        protected override void OnUpdate() => Transform.LocalScale = new Vector3(1 - Depth * _button.Value);
    }

    /// <summary>Moves to and fro, half of the way that is left in each half-life.</summary>
    private sealed class Approaching : InterfacePart
    {
        private const float HalfLife = 0.12f;
        private const float Way = 20;
        private const float Turn = 45;

        private Vector2 _middle;
        private float _angle;

        /// <summary>
        /// The place given by the layout is the middle of the swing, so it is noted before the
        /// first movement.
        /// </summary>
        protected override void OnStart() => _middle = Rect.AnchoredPosition;

        protected override void OnUpdate()
        {
            var rect = Rect;
            // The side changes every second. That is more than eight half-lives of 0.12, so of the
            // 40 units between the two ends hardly more than a tenth of a unit is left when it
            // turns back.
            int side = Clock.Time % 2 < 1 ? 1 : -1;
            rect.AnchoredPosition = Maths.LambdaApproach(rect.AnchoredPosition, _middle + new Vector2(side * Way, 0), HalfLife);
            // The angle is kept in a field and not read back from the transform, so negative
            // angles can't come back in another form, such as 315 for -45.
            _angle = Maths.EaseTowards(_angle, side * Turn, HalfLife);
            rect.LocalEuler = new Vector3(0, 0, _angle);
        }
    }

    /// <summary>Swings to and fro along a power series, which is written beside it.</summary>
    private sealed class Swinging : InterfacePart
    {
        /// <summary>
        /// Pairs of factor and exponent: 3x² - 2x³. It leads from 0 to 1 and is level at both ends,
        /// so the sample slows down before it turns.
        /// </summary>
        public static readonly FunctionOfX Way = new(new(3, 2), new(-2, 3));

        private const float From = -120;
        private const float To = 310;

        protected override void OnUpdate()
        {
            // The remainder is taken before the cast, so the float stays exact however long the
            // gallery runs. PingPong makes 0 to 1 and back of it: at 1.75 seconds it gives 0.25,
            // the series makes 0.156 of that, and the sample stands at about -53.
            float share = Way.Run(Scalars.PingPong((float)(Clock.UnscaledTime % 2), 1));
            Rect.AnchoredPosition = new Vector2(Scalars.Lerp(From, To, share), 0);
        }
    }

    /// <summary>Hops three times, the last time the weakest.</summary>
    private sealed class Waving : InterfacePart
    {
        private const float Seconds = 3;
        private const float Height = 16;

        private Vector2 _ground;

        protected override void OnStart() => _ground = Rect.AnchoredPosition;

        protected override void OnUpdate()
        {
            float time = (float)(Clock.UnscaledTime % Seconds);
            var rect = Rect;
            const Easing.EaseType beat = Easing.EaseType.EaseInOutSine;
            // Position and size travel in one vector, X and Y for the place, Z and W for the size,
            // so a single wave moves both. The 60 is the size that Sample gives its panel.
            var (low, high) = (new Vector4(_ground, 60, 60), new Vector4(_ground + new Vector2(0, Height), 80, 80));
            // Three cycles in three seconds, so one hop lasts a second.
            var place = Easing.Wave(beat, time, Seconds, low, high, cycles: 3, Easing.WaveFade.Out);
            (rect.AnchoredPosition, rect.Size) = (new(place.X, place.Y), new(place.Z, place.W));
            // The same beat, time and fade as above keep the colour in step with the hop.
            Get<Shape>()!.Color = Easing.Wave(beat, time, Seconds, Color.White, Palette.Hot, cycles: 3, Easing.WaveFade.Out);
        }
    }

    private sealed class Numbers : Component, ScrollingPooledListBase.IOwner
    {
        public int ElementCount => 1000;

        /// <summary>
        /// Cards are used again for other elements, so the text is written in full each time; index
        /// 0 shows as 1. Inactive children are searched too, as a card may still be switched off
        /// when it is filled.
        /// </summary>
        public void InitialiseElementUI(SceneObject elementUI, int elementIdx) =>
            elementUI.GetInChildren<Label>(includeInactive: true)!.Text = (elementIdx + 1).ToString(CultureInfo.InvariantCulture);

        /// <summary>
        /// The cards hold nothing that has to be given back.
        /// </summary>
        public void UninitialiseElementUI(SceneObject elementUI, int elementIdx) { }
    }
}
