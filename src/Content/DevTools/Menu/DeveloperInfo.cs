/*
 * Draws the rows of a menu page that aren't buttons, in one scroll list or in two side by side.
 * The groups are first filtered and split by side, then each list writes its titles and hands its
 * rows to a switch that makes the control for each type. Controls read their value from the row
 * when drawn and write it back through the row's Set. Facts and texts with a Refresh function are
 * given to the screen, which keeps them fresh.
 */
using System.Globalization;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Text;

namespace Quennarvolt.Content.DevTools.Menu;

/// <summary>What a page of the developers' menu tells, and the values that can be set there.</summary>
internal static class DeveloperInfo
{
    /// <summary>
    /// Height of a line with a control. The controls on such lines are 44 to 48 high, so larger
    /// ones need more room here.
    /// </summary>
    private const float RowHeight = 52;
    private const float FactHeight = 30;

    private static readonly TextStyle Title = TextStyles.Label.Sized(18);
    private static readonly TextStyle Name = TextStyles.Row.Sized(19);
    private static readonly TextStyle Fact = TextStyles.Label.Sized(18);

    // Columns only line up if all letters are equally wide.
    private static readonly TextStyle Reading = TextStyles.Body.Sized(17) with { LetterWidth = 0.56f };
    private static readonly TextStyle Table = TextStyles.Row.Sized(14) with { LetterWidth = 0.56f };

    public static void Draw(InterfaceRect panel, DeveloperGroup[] groups, ScreenDeveloper screen)
    {
        // Groups with nothing but buttons go first, or one of them at the right would halve the
        // panel for an empty column.
        groups = [.. groups.Where(static group => group.Rows.Any(IsInfo))];
        // Zero means a single list over the full width. In a panel 800 wide with groups at the
        // right it is 400, and each list gets 800 - 2 - 402 = 396.
        float left = groups.Any(static group => group.IsAtRight) ? panel.Width / 2 : 0;
        Draw(panel, Place.Fill(2, 2, 2 + left, 2), groups.Where(static group => !group.IsAtRight), screen);
        if (left > 0)
            Draw(panel, Place.Fill(2 + left, 2, 2, 2), groups.Where(static group => group.IsAtRight), screen);
    }

    private static void Draw(InterfaceRect panel, Place column, IEnumerable<DeveloperGroup> groups, ScreenDeveloper screen)
    {
        var list = panel.ScrollList("Rows", column, spacing: 0, padding: new Padding(16, 16, 8, 12)).Content!;
        foreach (var group in groups)
        {
            // A title that repeats the page's name is left out, and so is an empty one; the rows
            // then follow directly.
            if (group.Title.Length > 0 && group.Title != screen.Page.Name)
                list.Label("Group", Place.Sized(0, FactHeight + 6), group.Title, Title).Color = Palette.Cyan;
            foreach (var row in group.Rows.Where(IsInfo))
                Draw(list, row, screen);
        }
    }

    private static bool IsInfo(DeveloperRow row) => row is not DeveloperButton;

    /// <summary>
    /// Picks the control by the row's type. A type without a case draws nothing and raises no
    /// error, so a new kind of row needs a case here.
    /// </summary>
    private static void Draw(InterfaceRect list, DeveloperRow row, ScreenDeveloper screen)
    {
        switch (row)
        {
            case FactRow fact:
                var told = Line(list, row, FactHeight).Label("Fact", Place.Fill(280, 0, 0, 0), "", Fact, align: 1);
                told.Color = Palette.Body;
                // The label was made empty; its text comes from the function handed over here.
                screen.KeepFresh(told, fact.Fact);
                break;
            case TextFieldRow text:
                DrawText(Line(list, row), text);
                break;
            case NumberRow number:
                DrawNumber(Line(list, row), number);
                break;
            case FlagRow flag:
                var toggle = Line(list, row).Toggle("Toggle", Place.TopRight(0, 2, 80, 48));
                // The value is put in before the handler is attached, so filling the toggle can't
                // call flag.Set.
                toggle.IsOn = flag.Get();
                toggle.Changed += flag.Set;
                break;
            case TextRow report:
                var label = list.Label("Text", Place.Sized(0, 0), report.Text, report.IsTable ? Table : Reading);
                label.IsPlain = !report.IsTable;
                if (report.Refresh is { } read)
                    screen.KeepFresh(label, read);
                // The label is placed with no size of its own, and the fitter is told to leave the
                // width alone.
                label.Object.Add<ContentFitter>().FitsWidth = false;
                break;
        }
    }

    /// <summary>
    /// Makes the line with its name at the left and returns it, so that the caller can place the
    /// control in it.
    /// </summary>
    private static InterfaceRect Line(InterfaceRect list, DeveloperRow content, float height = RowHeight)
    {
        var row = list.Element(content.Name, Place.Sized(0, height));
        row.Label("Name", Place.Fill(0, 0, 270, 0), content.Name, Name).IsPlain = true;
        return row;
    }

    private static void DrawText(InterfaceRect row, TextFieldRow text)
    {
        var field = row.TextField("Field", Place.TopRight(0, 4, 262, 44), "");
        field.Text = text.Get();
        // With SetsAtOnce, Set runs on each change and again at the end, so it has to bear the
        // same text twice.
        if (text.SetsAtOnce)
            field.Changed += text.Set;
        field.Ended += typed =>
        {
            text.Set(typed);
            // What can't be used is gone again.
            field.Text = text.Get();
        };
    }

    /// <summary>A function for formulas, such as "round(x/3, 1)".</summary>
    private static bool Round(string name, Formula.IValueStack values)
    {
        Span<float> arguments = stackalloc float[2];
        // The name is compared first, so a call of another function leaves the stack untouched.
        // Too few values also count as not handled.
        if (name != "round" || !values.PopValues(arguments))
            return false;
        // The cast drops any fraction of the second argument: 1.9 counts as 1.
        values.PushValues(Maths.RoundToPrecision(arguments[0], (int)arguments[1]));
        return true;
    }

    /// <summary>
    /// Adds a number that can be dragged, or typed where it has to be exact: as a number, or as a formula of the present one, such as
    /// "1.5x".
    /// </summary>
    private static void DrawNumber(InterfaceRect row, NumberRow number)
    {
        var slider = row.Slider("Slider", Place.TopRight(132, 2, 210, 48));
        (slider.Min, slider.Max, slider.IsWhole) = (number.Min, number.Max, number.IsWhole);
        var field = row.TextField("Field", Place.TopRight(0, 4, 116, 44), "");
        field.Label!.AlignX = 1;
        field.Label.Style = Fact;
        Show();
        // Slider and field both end in Set, which stores the value and then shows it in both
        // controls. Text that can't be read skips the store, and Show brings the old value back.
        slider.Changed += Set;
        field.Ended += text =>
        {
            if (Read(text) is { } typed)
                Set(typed);
            else
                Show();
        };

        float? Read(string text)
        {
            try
            {
                // Here x is the exact present value, not the rounded text of the field: with 8
                // stored, "1.5x" gives 12.
                float typed = Formula.EvaluateForX(text, number.Get(), Round);
                // Infinity and NaN are refused in the same way as text that isn't a formula.
                return float.IsFinite(typed) ? typed : null;
            }
            catch (FormatException)
            {
                return null;
            }
        }

        // Typed values aren't held to the slider's range here. Show reads the number back, so the
        // controls tell what number.Set made of the value.
        void Set(float value)
        {
            number.Set(value);
            Show();
        }

        void Show()
        {
            // Has to be silent: raising Changed would call Set, which calls Show again.
            slider.SetSilently(number.Get());
            // At most three decimals, with a point in every culture: 0.12345 shows as 0.123, and 2
            // as 2.
            field.Text = number.Get().ToString("0.###", CultureInfo.InvariantCulture);
        }
    }
}
