using System.Globalization;

namespace Quennarvolt.Game.Framework.Mathematics;

/// <summary>
/// A formula such as "2x^2 + max(1, y)", which is read once and evaluated as often as needed. Angles are in radians. A minus binds
/// closer than a power.
/// </summary>
public sealed class Formula
{
    private static readonly Dictionary<string, Func<float, float>> Functions = new()
    {
        ["sin"] = MathF.Sin,
        ["cos"] = MathF.Cos,
        ["tan"] = MathF.Tan,
        ["asin"] = MathF.Asin,
        ["acos"] = MathF.Acos,
        ["atan"] = MathF.Atan,
        ["abs"] = MathF.Abs,
        ["sign"] = static x => x < 0 ? -1 : 1,
        ["sqrt"] = MathF.Sqrt,
        ["int"] = MathF.Truncate,
    };

    private static readonly Dictionary<string, Func<float, float, float>> FunctionsOfTwo = new()
    {
        ["+"] = static (a, b) => a + b,
        ["-"] = static (a, b) => a - b,
        ["*"] = static (a, b) => a * b,
        ["/"] = static (a, b) => a / b,
        ["^"] = MathF.Pow,
        ["min"] = MathF.Min,
        ["max"] = MathF.Max,
        ["atan2"] = MathF.Atan2,
    };

    /// <summary>The formula as it was written.</summary>
    private readonly string _expression;

    /// <summary>The formula without blanks.</summary>
    private readonly string _text;
    private readonly ParseOptions _options;
    private readonly Part _whole;
    private int _at;

    /// <exception cref="FormatException">The text isn't a formula.</exception>
    public Formula(string expression, ParseOptions options = ParseOptions.Algebra)
    {
        (_expression, _options) = (expression, options);
        // Other white space is only skipped beside blanks.
        _text = expression.Contains(' ') ? string.Concat(expression.Where(static letter => !char.IsWhiteSpace(letter))) : expression;
        _whole = ReadValue();
        if (_at < _text.Length)
            throw Mistake();
    }

    [Flags]
    public enum ParseOptions
    {
        None = 0,

        /// <summary>Neighbours are multiplied, as in "2x" and "3(x + 1)".</summary>
        ImplicitMultiplication = 1,

        /// <summary>Every letter is a variable, unless it belongs to the name of a function.</summary>
        SingleLetterVariables = 2,

        Algebra = ImplicitMultiplication | SingleLetterVariables,
    }

    /// <summary>Returns the value of a variable or a function. A variable has no arguments.</summary>
    /// <returns>Null for a name that the caller doesn't know.</returns>
    public delegate float? NamedTokenHandler(string name, float[] arguments);

    private delegate float Part(NamedTokenHandler valueOf);

    private char Next => _at < _text.Length ? _text[_at] : '\0';

    /// <summary>Evaluates a formula of x. False if it has no value, because an operand is missing or left over.</summary>
    /// <param name="functions">Functions in addition to those that every formula knows.</param>
    /// <exception cref="FormatException">The text isn't a formula, or one of its names is unknown.</exception>
    public static bool TryEvaluate(string text, float x, out float value, NamedTokenHandler? functions = null)
    {
        value = 0;
        try
        {
            value = new Formula(text).EvaluateForX(x, functions);
            return true;
        }
        catch (NoValueException)
        {
            return false;
        }
    }

    /// <exception cref="FormatException">One of the names is unknown, or a function has too few or too many arguments.</exception>
    public float Evaluate(NamedTokenHandler valueOf) => _whole(valueOf);

    /// <exception cref="FormatException">There is another variable than x, or one of the other reasons.</exception>
    /// <inheritdoc cref="Evaluate"/>
    public float EvaluateForX(float x, NamedTokenHandler? functions = null) =>
        Evaluate((name, arguments) =>
            name is "x" or "X" && arguments.Length == 0 ? x : functions?.Invoke(name, arguments) ?? throw new FormatException($"Unexpected variable: {name}")
        );

    /// <summary>Reads what stands alone or in brackets. Several parts with commas between them are no value.</summary>
    private Part ReadValue() => ReadParts() is [var only] ? only : HaveNoValue;

    private List<Part> ReadParts()
    {
        var parts = new List<Part>();
        do
            parts.Add(ReadOperations(leastRank: 1));
        while (Take(','));
        return parts;
    }

    /// <summary>Sums have rank 1, products 2 and powers 3. Only powers are grouped from the right.</summary>
    private Part ReadOperations(int leastRank)
    {
        var left = ReadOperand();
        while (true)
        {
            bool isUnwritten = Has(ParseOptions.ImplicitMultiplication) && (char.IsAsciiDigit(Next) || Next is '(' or '.' || BeginsName(Next));
            string sign = isUnwritten ? "*" : $"{Next}";
            int rank = sign switch
            {
                "+" or "-" => 1,
                "*" or "/" => 2,
                "^" => 3,
                _ => 0,
            };
            if (rank < leastRank)
                return left;
            if (!isUnwritten)
                _at++;
            var (function, first, second) = (FunctionsOfTwo[sign], left, ReadOperations(rank == 3 ? rank : rank + 1));
            left = valueOf => function(first(valueOf), second(valueOf));
        }
    }

    /// <summary>A formula may end without its last operand or bracket, but has no value then.</summary>
    private Part ReadOperand()
    {
        if (_at == _text.Length)
            return HaveNoValue;
        if (Take('-'))
        {
            var negated = ReadOperand();
            return valueOf => -negated(valueOf);
        }
        if (Take('('))
        {
            var inner = ReadValue();
            if (Take(')'))
                return inner;
            return _at == _text.Length ? static valueOf => Find(valueOf, "(") : throw Mistake();
        }
        return char.IsAsciiDigit(Next) || Next == '.' ? ReadNumber() : ReadNamed();
    }

    /// <summary>A second point begins another number.</summary>
    private Part ReadNumber()
    {
        int start = _at;
        ReadWhile(char.IsAsciiDigit);
        if (Take('.'))
            ReadWhile(char.IsAsciiDigit);
        if (!float.TryParse(_text[start.._at], CultureInfo.InvariantCulture, out float number))
            throw Mistake();
        return _ => number;
    }

    private Part ReadNamed()
    {
        if (!BeginsName(Next))
            throw Mistake();
        string name = ReadWhile(static letter => char.IsAsciiLetterOrDigit(letter) || letter == '_');
        if (!(Has(ParseOptions.Algebra) && name.Length == 1) && Take('('))
            return ReadFunction(name);
        if (Has(ParseOptions.SingleLetterVariables))
        {
            _at -= name.Length - 1;
            name = name[..1];
        }
        // A function without its arguments isn't a variable, whatever names the caller knows.
        return Functions.ContainsKey(name) || FunctionsOfTwo.ContainsKey(name) ? HaveNoValue : valueOf => Find(valueOf, name);
    }

    /// <summary>The last bracket of a formula may be missing.</summary>
    private Part ReadFunction(string name)
    {
        var parts = ReadParts();
        if (!Take(')') && _at < _text.Length)
            throw Mistake();
        if (Functions.TryGetValue(name, out var function))
            return parts is [var only] ? valueOf => function(only(valueOf)) : HaveNoValue;
        if (FunctionsOfTwo.TryGetValue(name, out var functionOfTwo))
            return parts is [var a, var b] ? valueOf => functionOfTwo(a(valueOf), b(valueOf)) : HaveNoValue;
        return valueOf => Find(valueOf, name, [.. parts.Select(part => part(valueOf))]);
    }

    private static float Find(NamedTokenHandler valueOf, string name, params float[] arguments) =>
        valueOf(name, arguments) ?? throw new FormatException($"Unhandled token: {name}");

    private float HaveNoValue(NamedTokenHandler valueOf) => throw new NoValueException(_expression);

    private bool Has(ParseOptions options) => (_options & options) == options;

    private bool BeginsName(char letter) => char.IsAsciiLetter(letter) || (letter == '_' && !Has(ParseOptions.SingleLetterVariables));

    private bool Take(char wanted)
    {
        bool isThere = Next == wanted;
        if (isThere)
            _at++;
        return isThere;
    }

    private string ReadWhile(Predicate<char> belongs)
    {
        int start = _at;
        while (belongs(Next))
            _at++;
        return _text[start.._at];
    }

    private FormatException Mistake() => new($"Failed to parse expression: {_expression}");

    private sealed class NoValueException(string expression) : FormatException($"Failed to evaluate expression: {expression}");
}
