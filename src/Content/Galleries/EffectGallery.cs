/*
 * Builds a scene with four ships, each showing a different effect, and a page with effects of the
 * interface. A fifth ship stands far above on a layer of its own, where a second camera draws it
 * into a texture used both on the page and on a screen in the scene. The small components at the
 * end drive what moves, mostly straight from the clock, so their state follows from the time
 * alone. Guest is different: it counts its visits and borrows its light from a pool.
 */
using System.Numerics;
using Quennarvolt.Content.Art;
using Quennarvolt.Content.Art.Painting;
using Quennarvolt.Content.Art.Ships;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Pools;
using Quennarvolt.Game.Framework.Timing;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Rendering.Effects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Content.Galleries;

/// <summary>Everything that the renderer can do to a ship, side by side, to look at.</summary>
internal static class EffectGallery
{
    /// <summary>
    /// The number of the layer, used as a bit: the main camera leaves it out, while the portrait's
    /// camera and light have nothing else.
    /// </summary>
    private static readonly int PictureLayer = Layers.Named("Portrait");

    public static void Register() => Scenes.Register("EffectGallery", Build);

    private static void Build()
    {
        var camera = new SceneObject("Camera").Add<Camera>();
        camera.Transform.Position = new Vector3(0, 38, -70);
        camera.Transform.LookAt(new Vector3(0, 6, 4));
        // Clears the one bit and keeps the others, so the portrait's model cannot appear in the
        // main view.
        camera.LayerMask &= ~(1u << PictureLayer);
        AddGround();

        var shielded = AddShip("Shield", new Vector3(-10, 4, -16), ItemId.SHIP_04);
        AddShield(shielded);
        AddSparks(shielded);
        var growing = AddShip("Growing", new Vector3(10, 4, -16), ItemId.SHIP_20);
        growing.Add<Growing>();
        var hued = AddShip("Hue", new Vector3(-10, 4, 16), ItemId.SHIP_32);
        hued.Get<MeshRenderer>()!.Overrides.SetFloat(ShaderProperty.Hue, 120);
        var struck = AddShip("Lightning", new Vector3(10, 4, 16), ItemId.SHIP_44);
        AddLightning(struck);
        // The order goes round the square of ships rather than across it: left to right at the
        // front, then back along the far side. The array must not be empty, because Guest takes a
        // remainder by its length.
        new SceneObject("Guest").Add<Guest>().Hosts = [shielded, growing, struck, hued];

        var page = Building.NewCanvas("Interface").Rect;
        AddEffectsInTurn(page);
        // The card has the same place and size as the portrait and is added first. The portrait's
        // clear background lets it show through.
        page.Panel("Card", Place.TopCentre(20, 320, 240), Styles.Card(Palette.Rarity[3], 16));
        var portrait = Portrait();
        page.Image("Portrait", Place.TopCentre(20, 320, 240), new Sprite("portrait", portrait));
        // Gets the same texture as the image on the page, so the model is drawn once for both.
        AddScreen(portrait);
        AddConfetti(page);
        WavyLine.AddTo(page, new Vector3(0, 20, 32));
        // The element is just a small point; the trail comes from Circling moving it.
        var trail = page.Element<MovingTrail>("Trail", Place.Centre(10, 10));
        trail.Gradient = Gradient.Fading(Palette.Hot);
        trail.Seconds = 0.5f;
        trail.Object.Add<Circling>();
    }

    /// <summary>
    /// Adds a touch area over the whole page for sparks, and a button whose label the running
    /// effect writes to. The title is handed over right after the component is added.
    /// </summary>
    private static void AddEffectsInTurn(InterfaceRect page)
    {
        page.TouchArea("Tap for sparks", Place.Fill()).Object.Add<TapSparks>();
        var button = page.Button("Pooled effect", Place.TopCentre(300, 420, 50), ButtonLook.Secondary.Shape);
        var turns = new SceneObject("Effects in turn").Add<EffectsInTurn>();
        turns.Title = button.Rect.Label("Name", Place.Fill(10, 0, 10, 0), "", TextStyles.Label, align: 0.5f);
        button.Clicked += turns.HoldOrGoOn;
    }

    /// <summary>
    /// Places the model and passes the ship's height on for the spots on the ground, which
    /// therefore fit ships at different heights.
    /// </summary>
    private static SceneObject AddShip(string name, Vector3 position, ItemId id)
    {
        var ship = new SceneObject(name);
        ship.Transform.Position = position;
        var model = ShipModels.Of(id);
        model.AddTo(ship);
        model.AddGroundSpots(ship, position.Y);
        return ship;
    }

    private static void AddGround()
    {
        var builder = new MeshBuilder { Surface = Finish.Lacquer };
        builder.Box(new Vector3(0, -1, 0), new Vector3(120, 1, 120), Color.Hex(0x39404F));
        MeshParts.AddMesh(null, "Ground", builder.Build("ground"), new Material("ground"));
    }

    /// <summary>Shows the picture in the scene, too.</summary>
    private static void AddScreen(RenderTexture picture)
    {
        var builder = new MeshBuilder { Surface = Finish.Lacquer };
        // The corners run from bottom left upwards and round to bottom right. The screen is 16 by
        // 12, the same 4 to 3 as the texture's 640 by 480, so the picture is not stretched.
        builder.Picture(new(-8, 0, 0), new(-8, 12, 0), new(8, 12, 0), new(8, 0, 0), new Rect(0, 0, 1, 1), Color.White);
        var screen = new SceneObject("Screen").Add<MeshRenderer>();
        screen.Transform.Position = new Vector3(0, 0, 30);
        screen.Mesh = builder.Build("screen");
        screen.Material = new Material("screen") { Texture = picture };
    }

    /// <summary>
    /// One ball, scaled unevenly to enclose the ship. Hits comes after the renderer and its
    /// material, because it changes that material at each update.
    /// </summary>
    private static void AddShield(SceneObject ship)
    {
        var shield = new SceneObject("Bubble", parent: ship.Transform);
        shield.Transform.LocalScale = new Vector3(9, 4.5f, 8.5f);
        var renderer = shield.Add<MeshRenderer>();
        renderer.Mesh = MeshBuilder.Ball("shield", 24);
        renderer.Material = new Material("shield", Shading.Shield) { Tint = Palette.Cyan };
        shield.Add<Hits>();
    }

    /// <summary>
    /// A child of the ship, so the source stays with it.
    /// </summary>
    private static void AddSparks(SceneObject ship)
    {
        new SceneObject("Sparks", parent: ship.Transform).Add(
            new ParticleSystem
            {
                Rate = 60,
                Duration = 0,
                Speed = 18,
                Gravity = 20,
                Stretch = 0.06f,
                Size = 0.15f,
                StartColor = Palette.Amber,
            }
        );
    }

    private static void AddLightning(SceneObject ship)
    {
        var line = ship.Add<LightLine>();
        // The points below are given from the ship's own origin, not from that of the world.
        line.IsLocal = true;
        line.Color = Palette.Cyan;
        line.EndColor = Palette.Hot;
        line.Width = 0.7f;
        // Eleven points in a zigzag: the remainder turns into -0.8 for even and 0.8 for odd
        // numbers, while the line rises by 1 and runs on by 3. It starts at (-0.8, 2, 0) and ends
        // at (-0.8, 12, 30).
        for (int i = 0; i <= 10; i++)
            line.Points.Add(new Vector3((i % 2 * 2 - 1) * 0.8f, 2 + i, i * 3));
    }

    /// <summary>
    /// Speed, gravity and size are far larger than for the ship's sparks, because here they count
    /// in units of the page.
    /// </summary>
    private static void AddConfetti(InterfaceRect page)
    {
        var confetti = page.Element("Confetti", Place.TopCentre(140, 10, 10)).Object;
        confetti.Add(
            new ParticleSystem
            {
                Rate = 50,
                Duration = 0,
                Speed = 420,
                Gravity = 500,
                Size = 8,
                StartColor = Palette.Coin,
            }
        );
        confetti.Add<Sparks>();
    }

    /// <summary>
    /// Sets up a small studio 500 units above the scene and returns the texture that its camera
    /// draws into. Layer and distance both keep the model apart from the other ships.
    /// </summary>
    private static RenderTexture Portrait()
    {
        var ship = AddShip("Model", new Vector3(0, 500, 0), ItemId.SHIP_52);
        ship.Layer = PictureLayer;
        ship.Get<MeshRenderer>()!.Overrides.SetFloat(ShaderProperty.Outline, 1000);
        ship.Add<Turning>();

        var light = new SceneObject("Portrait light").Add<DirectionalLight>();
        // Limited to the portrait's layer, so this second light does not brighten the ships below.
        light.LayerMask = 1u << PictureLayer;
        light.Transform.Euler = new Vector3(45, 45, 0);

        var picture = new RenderTexture("portrait", 640, 480);
        var camera = new SceneObject("Portrait camera").Add<Camera>();
        camera.Transform.Position = new Vector3(0, 512, -24);
        camera.Transform.LookAt(new Vector3(0, 500, 0));
        camera.FieldOfView = 32;
        camera.LayerMask = 1u << PictureLayer;
        // Leaves the picture transparent around the model.
        camera.Background = Color.Clear;
        camera.Atmosphere = Studio.Light;
        camera.Target = picture;
        return picture;
    }

    /// <summary>A small light that stays with one ship after the other.</summary>
    private sealed class Guest : Component
    {
        /// <summary>
        /// With four hosts a full round takes 4.8 seconds.
        /// </summary>
        private const float SecondsOfVisit = 1.2f;
        private static readonly Vector3 Above = new(0, 7, 0);

        public SceneObject[] Hosts = [];

        private TemplatePool _lights = null!;
        private int _visits;

        /// <summary>
        /// Makes a pool with a single light. As it takes the oldest copy when it runs short, each
        /// new visit moves the same light on, and nobody has to give it back. The template is
        /// switched off first, and the pool gets its settings before Initialize.
        /// </summary>
        protected override void OnStart()
        {
            var light = Transform.AddMesh(
                "Light",
                MeshBuilder.Ball("guest", 12),
                new Material("guest", Shading.Light) { Tint = Palette.Amber }
            );
            light.Object.SetActive(false);
            _lights = Object.Add<TemplatePool>();
            (_lights.Templates, _lights.Shortage) = ([new TemplatePool.TemplateInfo(light.Object, 1)], PoolShortage.Oldest);
            _lights.Initialize();
            this.InvokeRepeating(VisitNext, 0, SecondsOfVisit);
        }

        private void VisitNext()
        {
            // The remainder leads back to the first host after the last: 0, 1, 2, 3, 0.
            var host = Hosts[_visits++ % Hosts.Length].Transform;
            // With the host as parent, the light would follow a ship that moves.
            _lights.AllocateFromPool(host.Position + Above, parent: host);
        }
    }

    private sealed class Growing : Component
    {
        /// <summary>
        /// Repeats every 4 seconds: the value reaches 1 after 3 seconds and goes on to about 1.33,
        /// so the ship stays fully revealed for the last second before it begins again at 0.
        /// </summary>
        protected override void OnUpdate() => Get<MeshRenderer>()!.Overrides.SetFloat(ShaderProperty.Reveal, (float)(Clock.Time % 4 / 3));
    }

    private sealed class Turning : Component
    {
        /// <summary>
        /// Computed from the time rather than added up: 60 degrees a second, a full turn in 6
        /// seconds.
        /// </summary>
        protected override void OnUpdate() => Transform.Euler = new Vector3(0, (float)Clock.Time * 60, 0);
    }

    private sealed class Circling : InterfacePart
    {
        protected override void OnUpdate()
        {
            // Five radians a second make a round of about 1.26 seconds. The path is an ellipse
            // around (0, 140), 400 wide and 180 high, so the trail of half a second covers some
            // two fifths of it.
            var (sine, cosine) = MathF.SinCos((float)Clock.Time * 5);
            Rect.AnchoredPosition = new Vector2(sine * 200, 140 + cosine * 90);
        }
    }

    /// <summary>
    /// Acts out a hit on the shield every 2 seconds. It needs a renderer with a material on the
    /// same object.
    /// </summary>
    private sealed class Hits : Component
    {
        protected override void OnUpdate()
        {
            float since = (float)(Clock.Time % 2);
            var material = Get<MeshRenderer>()!.OwnMaterial!;
            // The flash is gone after half a second, and the maximum keeps it from falling below
            // 0. The fade takes the full 2 seconds: after 1 second the flash is 0 and the fade
            // 0.5.
            material.SetFloat(ShaderProperty.Flash, MathF.Max(0, 1 - since * 2));
            material.SetFloat(ShaderProperty.Fade, 1 - since / 2);
        }
    }
}
