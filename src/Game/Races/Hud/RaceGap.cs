using System.Globalization;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Races.Hud;

/// <summary>How far the player is ahead of the rival or behind, until one of them is in.</summary>
public sealed class RaceGap : Component
{
    /// <summary>Every single metre would flicker.</summary>
    private const int Step = 5;
    private const float FadeSeconds = 0.3f;

    public FadeGroup Fade = null!;
    public Label TxtMetres = null!;

    /// <summary>Takes the leader's colour.</summary>
    public Graphic Ground = null!;

    private int _metres;

    protected override void OnEnabled() => Fade.Alpha = 0;

    protected override void OnUpdate()
    {
        var race = ControllerRace.ChallengeBehaviour;
        bool isOpen = race is { State: ChallengeBehaviour.ChallengeState.Racing, FinishTimePlayer: null, FinishTimeOpponent: null };
        if (isOpen && race is { PlayerShip: { } player, OpponentShip: { } rival })
            Show((int)MathF.Round((player.DistTrackSpline - rival.DistTrackSpline) / Step) * Step);
        Fade.Alpha = Scalars.MoveTowards(Fade.Alpha, isOpen && _metres != 0 ? 1 : 0, Clock.UnscaledDelta / FadeSeconds);
    }

    private void Show(int metres)
    {
        if (metres == _metres)
            return;
        _metres = metres;
        // The last gap fades away as it is.
        if (metres == 0)
            return;
        TxtMetres.Text = string.Format(CultureInfo.CurrentCulture, LocalisationFacade.Instance.GetString("UI.RACE.GAP"), metres);
        Ground.Color = GlobalDefines.GetColorForAllegiance(metres > 0);
    }
}
