/*
 * Checks the formula parser and evaluator behind the developer menu, and the power series type
 * FunctionOfX. FormulaParser reads a text and reports its parts to a listener; Formula evaluates
 * the text, asking a callback for names it has to resolve, which exchanges numbers through a value
 * stack. ParseOptions decide whether names are read whole and whether a multiplication sign may be
 * left out. Texts that cannot be read or evaluated end in a FormatException.
 */
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Game.Framework.Mathematics;
using ParseOptions = Quennarvolt.Game.DevTools.Menu.FormulaParser.ParseOptions;

namespace Quennarvolt.Game.Tests.DevTools;

public sealed class FormulaTests
{
    /// <summary>
    /// With x = 3 these cases fix the rules: powers group from the right (2^9 = 512), a leading
    /// minus binds tighter than a power (-2^2 = 4), sign(0) is 1, int cuts toward zero, X equals x,
    /// and missing closing parentheses are tolerated. "1.2.3" is read as 1.2 times .3, which gives
    /// 0.36.
    /// </summary>
    [Theory]
    [InlineData("1 + 2 * 3", 7)]
    [InlineData("(1 + 2) * 3", 9)]
    [InlineData("2^3^2", 512)]
    [InlineData("8-2-1", 5)]
    [InlineData("2*-3", -6)]
    [InlineData("2^-1", 0.5f)]
    [InlineData("-2^2", 4)]
    [InlineData("2x^2", 18)]
    [InlineData("x(x+1)", 12)]
    [InlineData("-x^2", 9)]
    [InlineData("max(1, 2) + min(3, 4)", 5)]
    [InlineData("4atan2(1, 0)/2", MathF.PI)]
    [InlineData("sign(0)int(-2.7)", -2)]
    [InlineData("1.5xX", 13.5f)]
    [InlineData("max(1, sqrt(4", 2)]
    [InlineData("1.2.3", 0.36f)]
    public void Formulas_are_evaluated_as_mathematicians_do_it(string text, float expected) =>
        Assert.Equal(expected, Formula.EvaluateForX(text, x: 3), 4);

    [Fact]
    public void Programs_have_whole_names_and_multiply_only_what_says_so()
    {
        Assert.Equal(10, new Formula("_top_speed * 2", ParseOptions.None).Evaluate(Speed));
        // The number and the name are multiplied only because the option allows it; "2 speed"
        // without options is a parse error below.
        Assert.Equal(10, new Formula("2speed", ParseOptions.ImplicitMultiplication).Evaluate(Speed));

        static bool Speed(string name, Formula.IValueStack values)
        {
            values.PushValues(5);
            return name is "_top_speed" or "speed";
        }
    }

    /// <summary>
    /// The message tells the stage that failed: text that cannot be read, operands that are missing
    /// or left over, or a name nobody knows. An unclosed parenthesis gets as far as evaluation and
    /// is reported like a name. A tab, unlike a space, is not skipped.
    /// </summary>
    [Theory]
    [InlineData("2)", "Failed to parse expression: 2)")]
    [InlineData("2$", "Failed to parse expression: 2$")]
    [InlineData("2 speed", "Failed to parse expression: 2 speed")]
    [InlineData("1\t+2", "Failed to parse expression: 1\t+2")]
    [InlineData("", "Failed to evaluate expression: ")]
    [InlineData("2 +", "Failed to evaluate expression: 2 +")]
    [InlineData("max(1)", "Failed to evaluate expression: max(1)")]
    [InlineData("max * 2", "Failed to evaluate expression: max * 2")]
    [InlineData("(1,2) + 3", "Failed to evaluate expression: (1,2) + 3")]
    [InlineData("y*2", "Unexpected variable: y")]
    [InlineData("unknown(2)", "Unexpected variable: unknown")]
    [InlineData("(2", "Unexpected variable: (")]
    public void A_mistake_is_named(string text, string message) =>
        Assert.Equal(message, Assert.Throws<FormatException>(() => new Formula(text, ParseOptions.None).EvaluateForX(4)).Message);

    [Fact]
    public void A_caller_brings_functions_of_its_own()
    {
        // The arguments are 3 and 15 in written order, so share gives 15 / 3 / 3, and the implicit
        // multiplication by 3 makes 5.
        Assert.Equal(5, Formula.EvaluateForX("share(x, 2x + 9)x", x: 3, Share), 4);
        Assert.Throws<FormatException>(() => Formula.EvaluateForX("share(x)", x: 3, Share));

        static bool Share(string name, Formula.IValueStack values)
        {
            Span<float> arguments = stackalloc float[2];
            // PopValues fails when fewer than two values are there, as in share(x). Returning
            // false then turns into the exception.
            if (name != "share" || !values.PopValues(arguments))
                return false;
            values.PushValues(arguments[1] / arguments[0] / arguments[0]);
            return true;
        }
    }

    /// <summary>
    /// Expected texts list the callbacks in order, operators followed by their arity: 1 for the
    /// minus before y, 0 for those between operands. A minus before a number belongs to the number.
    /// The end position does not count spaces, so "x + 1 % 2" stops at 3, with the parts before the
    /// error already reported.
    /// </summary>
    [Theory]
    [InlineData("-2x(x - .5)", "-2 *0 x *0 ( x -0 .5 ) end 9", true)]
    [InlineData("max(-y, xy2)", "max( --1 y , x *0 y *0 2 ) end 11", true)]
    [InlineData("x + 1 % 2", "x +0 1 end 3", false)]
    public void The_parts_of_a_formula_are_reported_one_by_one(string text, string expected, bool isFormula)
    {
        var parts = new PartList();
        bool isRead = FormulaParser.ParseExpression(text, parts, ParseOptions.Algebra);
        Assert.Equal((expected, isFormula), (string.Join(' ', parts), isRead));
    }

    [Fact]
    public void Power_series_are_written_from_the_highest_power_on()
    {
        // Each term is a factor and a power, given in any order: 2 * 16 - 3 * 4 + 1 = 21. Powers
        // may be fractions, as 4^0.5 adds 2 to 32 below.
        var series = new FunctionOfX(new(1, 0), new(2, 2), new(-3, 1));
        Assert.Equal(("2x^2 -3x + 1", 21), ($"{series}", series.Run(4)));
        Assert.Equal(34, new FunctionOfX(new(2, 2), new(1, 0.5f)).Run(4), 4);
        Assert.Equal("0", $"{new FunctionOfX()}");
    }

    /// <summary>
    /// Records each callback as one entry, so that joining the list shows both the parts and their
    /// order.
    /// </summary>
    private sealed class PartList : List<string>, FormulaParser.IListener
    {
        public void OnNumber(string text, float value) => Add(text);

        public void OnOperator(string sign, int arity) => Add($"{sign}{arity}");

        public void OnOpenParenthesis(string? function) => Add($"{function}(");

        public void OnCloseParenthesis() => Add(")");

        public void OnVariable(string name) => Add(name);

        public void OnSeparator() => Add(",");

        public void OnEnd(int at) => Add($"end {at}");
    }
}
