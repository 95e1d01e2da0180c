/*
 * Checks the formula parser and evaluator, and the printing and running of power series.
 * TryEvaluate takes a formula of x and returns false when an operand is missing, but throws on
 * text it cannot read. The Formula constructor takes options and, with None, demands that products
 * are written out; its mistakes surface as exceptions that name the text or the variable.
 */
using Quennarvolt.Game.Framework.Mathematics;

namespace Quennarvolt.Game.Tests.Framework;

public sealed class FormulaTests
{
    /// <summary>
    /// With x = 3, powers group from the right, so 2^3^2 is 2^9 = 512. A leading minus binds
    /// tighter than a power, so -x^2 is (-3)^2 = 9. A second point begins a new factor: 1.2.3 is
    /// 1.2 * 0.3 = 0.36. As sign(0) is 1 and int cuts towards zero, their product is -2. Function
    /// brackets may stay open at the end.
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
    public void Formulas_are_evaluated_as_mathematicians_do_it(string text, float expected)
    {
        Assert.True(Formula.TryEvaluate(text, x: 3, out float value));
        Assert.Equal(expected, value, 4);
    }

    [Theory]
    [InlineData("")]
    [InlineData("2+")]
    [InlineData("max(1)")]
    public void A_formula_that_lacks_an_operand_has_no_value(string text) => Assert.False(Formula.TryEvaluate(text, x: 3, out _));

    [Theory]
    [InlineData("2)")]
    [InlineData("2$")]
    [InlineData("(2")]
    [InlineData("unknown(2)")]
    [InlineData("2y")]
    public void What_is_no_formula_of_x_is_refused(string text) => Assert.Throws<FormatException>(() => Formula.TryEvaluate(text, x: 3, out _));

    [Fact]
    public void Programs_have_whole_names_and_multiply_only_what_says_so()
    {
        // The lookup answers null for names it does not know, so a name split at the underscore
        // would find no value.
        Assert.Equal(10, new Formula("_top_speed * 2", Formula.ParseOptions.None).Evaluate(static (name, _) => name == "_top_speed" ? 5 : null));
        Assert.Equal(10, new Formula("2speed", Formula.ParseOptions.ImplicitMultiplication).Evaluate(static (name, _) => name == "speed" ? 5 : null));
    }

    [Theory]
    [InlineData("2 speed", "Failed to parse expression: 2 speed")]
    [InlineData("1\t+2", "Failed to parse expression: 1\t+2")]
    [InlineData("2 +", "Failed to evaluate expression: 2 +")]
    [InlineData("max(1)", "Failed to evaluate expression: max(1)")]
    [InlineData("max * 2", "Failed to evaluate expression: max * 2")]
    [InlineData("(1,2) + 3", "Failed to evaluate expression: (1,2) + 3")]
    [InlineData("y*2", "Unexpected variable: y")]
    [InlineData("(2", "Unexpected variable: (")]
    public void A_mistake_is_named(string text, string message) =>
        Assert.Equal(message, Assert.ThrowsAny<FormatException>(() => new Formula(text, Formula.ParseOptions.None).EvaluateForX(4)).Message);

    [Fact]
    public void A_caller_brings_functions_of_its_own()
    {
        // With x = 3 the arguments are 3, 6 and 1; their sum of 10 is halved to 5.
        Assert.True(Formula.TryEvaluate("sum(x, 2x, 1)/2", x: 3, out float value, static (name, arguments) => name == "sum" ? arguments.Sum() : null));
        Assert.Equal(5, value);
    }

    [Fact]
    public void Power_series_are_written_from_the_highest_power_on()
    {
        // A term is a factor and a power, in any order. At 4 this gives 2 * 16 - 12 + 1 = 21.
        var series = new FunctionOfX(new(1, 0), new(2, 2), new(-3, 1));
        Assert.Equal(("2x^2 -3x + 1", 21), ($"{series}", series.Run(4)));
        // Powers need not be whole: 2 * 16 + √4 = 34.
        Assert.Equal(34, new FunctionOfX(new(2, 2), new(1, 0.5f)).Run(4), 4);
        Assert.Equal("0", $"{new FunctionOfX()}");
    }
}
