/*
 * Tests how the quality of the picture is chosen and what follows from it. The choice draws on the
 * machine, on what the last run found, on the player's own wish and on how smoothly frames come.
 * Decide stands for the start-up step that rates the machine, and ChosenFidelity.Expect for the
 * guess made before it. The last test looks at the scene components that swap or switch off things
 * on weak machines.
 */
using Quennarvolt.Game.App.Device;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Tests.App;

public sealed class FidelityTests : IDisposable
{
    private readonly HeadlessHost _host = new(() => { });

    public void Dispose()
    {
        // This setting is static, so it would carry over to later tests if it were not put back.
        Application.HasGraphicsCard = true;
        _host.Dispose();
    }

    /// <summary>
    /// The score goes on in proportion at both ends: 16 processors get twice the 1000 of 8, and 2
    /// get half the 250 of 4.
    /// </summary>
    [Theory]
    [InlineData(2, 125)]
    [InlineData(4, 250)]
    [InlineData(7, 750)]
    [InlineData(8, 1000)]
    [InlineData(16, 2000)]
    public void Processors_are_rated_between_and_beyond_the_known_machines(int processors, float score) =>
        Assert.Equal(score, DeviceAnalyser.Rate(processors, row => row.NumProcessors));

    /// <summary>
    /// Both sides shrink by the same factor, so the shape is kept: two thirds for 1080 by 2340 and
    /// three quarters for 3200 by 1440. The small window stays as it is.
    /// </summary>
    [Theory]
    [InlineData(1080, 2340, 720, 1560)]
    [InlineData(3200, 1440, 2400, 1080)]
    [InlineData(600, 1024, 600, 1024)]
    public void Weak_machines_draw_large_windows_with_fewer_lines(int width, int height, int drawnWidth, int drawnHeight) =>
        Assert.Equal((drawnWidth, drawnHeight), Fidelity.Plain.SizeOfView(width, height));

    [Theory]
    [InlineData(false, false, true)]
    [InlineData(true, false, false)]
    [InlineData(false, true, false)]
    public void A_machine_without_graphics_card_gets_a_simple_picture_unless_the_player_chose(bool hasCard, bool hasChosen, bool isSimple)
    {
        Application.HasGraphicsCard = hasCard;
        // The choice has to be made before Decide, which must then leave it alone even without a
        // graphics card.
        if (hasChosen)
            Fidelity.Choose(Fidelity.High);
        Decide();

        Assert.Equal(isSimple, Fidelity.IsSimple);
    }

    [Fact]
    public void A_start_expects_the_machine_of_the_last_one_until_it_knows_better()
    {
        Application.HasGraphicsCard = false;
        Decide();
        _host.Restart();

        // Expect goes by what the last run left behind, before this run has rated the machine.
        // Decide may then overrule it.
        ChosenFidelity.Expect();
        Assert.Same(Fidelity.Plain, Fidelity.Current);

        Application.HasGraphicsCard = true;
        Decide();
        Assert.Same(Fidelity.High, Fidelity.Current);
    }

    [Fact]
    public void The_players_choice_holds_until_it_is_left_to_the_game_again()
    {
        Decide();
        ChosenFidelity.PlayersChoice = Fidelity.Medium;
        Assert.Same(Fidelity.Medium, Fidelity.Current);
        _host.Restart();

        ChosenFidelity.Expect();
        Assert.Same(Fidelity.Medium, Fidelity.Current);
        // Even a new decision on a machine without a card does not touch the player's choice. Its
        // result shows only once the choice is set to null.
        Application.HasGraphicsCard = false;
        Decide();
        Assert.Same(Fidelity.Medium, Fidelity.Current);

        ChosenFidelity.PlayersChoice = null;
        Assert.Same(Fidelity.Plain, Fidelity.Current);
    }

    [Fact]
    public void A_picture_that_is_too_much_gets_simpler_and_comes_back_when_the_machine_is_free_again()
    {
        // Only the high setting runs at 15 frames a second, and the others run at 60, so stepping
        // down once cures the slowness.
        const double SmoothFrame = 1 / 60.0,
            SlowFrame = 1 / 15.0,
            Hour = 3600;
        Decide();
        int changes = 0;
        double secondsTooSlow = 0;
        Play(Hour, SlowFrame);
        Assert.Same(Fidelity.Medium, Fidelity.Current);
        // The game may try the high setting again now and then, but in an hour it must change no
        // more than nine times and spend at most 60 seconds on slow frames.
        Assert.InRange(changes, 1, 9);
        Assert.InRange(secondsTooSlow, 0, 60);

        Play(Hour, SmoothFrame);
        Assert.Same(Fidelity.High, Fidelity.Current);

        // Some systems hardly let a hidden window draw.
        for (int second = 0; second < 30; second++)
            _host.Frame(1);
        // Thirty frames of a whole second each are far slower than 15 a second, yet they must not
        // count against the machine.
        Assert.Same(Fidelity.High, Fidelity.Current);

        ChosenFidelity.PlayersChoice = Fidelity.High;
        Play(60, SlowFrame);
        Assert.Same(Fidelity.High, Fidelity.Current);

        // The fidelity is read before the frame, because it decides how long that frame takes and
        // because the frame itself may change it. Time is counted in played seconds, not in
        // frames.
        void Play(double seconds, double frameOfHigh)
        {
            for (double time = 0, frame; time < seconds; time += frame)
            {
                var before = Fidelity.Current;
                frame = before == Fidelity.High ? frameOfHigh : SmoothFrame;
                _host.Frame(frame);
                changes += before == Fidelity.Current ? 0 : 1;
                secondsTooSlow += frame == SlowFrame ? frame : 0;
            }
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_scene_does_without_what_it_can_spare_on_weak_machines(bool isWeak)
    {
        Fidelity.Choose(isWeak ? Fidelity.Plain : Fidelity.High);
        var (sea, stillSea, road) = (new Material("sea"), new Material("still sea"), new Material("road"));
        // Only the sea has a counterpart, so the road must keep its material on weak machines too.
        LowFidelityMaterials.Instance.Counterparts.Add(sea, stillSea);
        var place = new SceneObject("place");
        place.Add<SwapMaterialOnLowFidelity>().AffectsChildren = true;
        var renderers = new[] { sea, road }
            .Select(material => new SceneObject(material.Name, place.Transform).Add<MeshRenderer>())
            .ToArray();
        (renderers[0].Material, renderers[1].Material) = (sea, road);
        var ship = new SceneObject("ship").Add<SwapObjectOnLowFidelity>();
        (ship.Original, ship.Cheaper) = (new SceneObject("model"), new SceneObject("plain model"));
        ship.Cheaper.SetActive(false);
        var balloon = new SceneObject("balloon");
        balloon.Add<DeactivateOnLowFidelity>();
        var lamp = new SceneObject("lamp");
        // With components listed, only these are switched off and the lamp itself stays active.
        // The balloon lists none and goes as a whole.
        lamp.Add<DeactivateOnLowFidelity>().Components = [lamp.Add<MeshRenderer>()];

        _host.Frame();

        Assert.Equal([isWeak ? stillSea : sea, road], renderers.Select(renderer => renderer.Material));
        Assert.Equal((!isWeak, isWeak, !isWeak), (ship.Original.IsActive, ship.Cheaper.IsActive, balloon.IsActive));
        Assert.Equal((true, !isWeak), (lamp.IsActive, lamp.Get<MeshRenderer>()!.IsEnabled));
    }

    /// <summary>
    /// Adds the component that decides on the fidelity. The object is off until the threshold is
    /// set, so that the decision, made when it is switched on, already finds the 0.
    /// </summary>
    private static void Decide()
    {
        var choice = new SceneObject("fidelity");
        choice.SetActive(false);
        choice.Add<ChosenFidelity>().LowFidelityThreshold = 0;
        choice.SetActive(true);
    }
}
