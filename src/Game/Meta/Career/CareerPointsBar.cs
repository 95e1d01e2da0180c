/*
 * Writes the progress within one notch to a bar and three labels, where notch 0 of the code is
 * called 1 on the screen.
 */
using System.Globalization;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Meta.Career;

/// <summary>Shows how many points are missing to the next notch of the road.</summary>
public sealed class CareerPointsBar : Component
{
    public ProgressBar Bar = null!;
    public Label PointsText = null!;
    public Label NotchText = null!;
    public Label NextNotchText = null!;

    public void Show(int notch, float points)
    {
        int full = GameData.Instance.TrophyRoadData.PointsPerNotch;
        Bar.Value = points / full;
        // While the road screen moves on, points has fractions: 37.9 of 100 reads 37/100, but the
        // bar stands at 0.379.
        PointsText.Text = string.Create(CultureInfo.InvariantCulture, $"{(int)points}/{full}");
        NotchText.Text = NameOf(notch);
        NextNotchText.Text = NameOf(notch + 1);
    }

    private static string NameOf(int notch) => (notch + 1).ToString(CultureInfo.InvariantCulture);
}
