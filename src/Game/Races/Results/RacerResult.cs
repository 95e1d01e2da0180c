using System.Globalization;
using System.Numerics;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Game.Races.Results;

/// <summary>Shows a racer's face with the points of the whole race.</summary>
public sealed class RacerResult : Component
{
    /// <summary>Size of the winner's card in the end.</summary>
    public const float WinnerScale = 1.2f;

    private const float LoserScale = 0.8f;
    private const float ScaleSeconds = 0.5f;

    public Image AvatarPicture = null!;
    public Label NameText = null!;
    public Label RankText = null!;
    public Label ScoreText = null!;
    public Label UnitText = null!;

    private Routine? _scaling;
    private int _total;

    public void Show(string name, string rank, Sprite? avatar, int total)
    {
        _total = total;
        NameText.Text = name;
        RankText.Text = rank;
        AvatarPicture.Sprite = avatar;
        Transform.LocalScale = Vector3.One;
        ShowScore(0);
    }

    /// <summary>
    /// Shows the racer's points, but no more than this. Both racers are counted up together, and each stops at its own total.
    /// </summary>
    public void ShowScore(float upTo)
    {
        int points = Math.Min((int)upTo, _total);
        ScoreText.Text = points.ToString("n0", CultureInfo.CurrentCulture);
        UnitText.Text = LocalisedTexts.Instance.GetString(LocalisedTexts.Instance.IsSingular(points) ? "UI.RACE.POINT" : "UI.RACE.POINTS");
    }

    public void Scale(bool isWinner, bool isAnimated)
    {
        var scale = new Vector3(isWinner ? WinnerScale : LoserScale);
        _scaling?.Stop();
        if (isAnimated)
            _scaling = Tweening.TweenLocalScale(this, scale, ScaleSeconds, how: new() { Ease = Easing.EaseType.EaseOutCircle });
        else
            Transform.LocalScale = scale;
    }
}
