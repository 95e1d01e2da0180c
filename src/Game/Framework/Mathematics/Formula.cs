using System.Globalization;

namespace Quennarvolt.Game.Framework.Mathematics;

/// <summary>
/// A text such as "2x^2 + max(1, y)", read once and evaluated as often as needed. In algebra every other letter is a variable, and
/// what stands side by side is multiplied. Angles are in radians; a minus binds closer than a power.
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

    private readonly string _text;
    private readonly bool _isAlgebra;
    private readonly Part _whole;
    private int _at;

    /// <exception cref="FormatException">The text is no formula.</exception>
    public Formula(string text, bool isAlgebra = true)
    {
        (_text, _isAlgebra) = (string.Concat(text.Where(static letter => !char.IsWhiteSpace(letter))), isAlgebra);
        _whole = ReadOperations(leastRank: 1);
        if (_at < _text.Length)
            throw Mistake();
    }

    private delegate float Part(Func<string, float> valueOf);

    private char Next => _at < _text.Length ? _text[_at] : '\0';

    /// <summary>With one variable, x. False for a text that is no formula of it, or has no finite value.</summary>
    public static bool TryEvaluate(string text, float x, out float value)
    {
        value = 0;
        try
        {
            value = new Formula(text).Evaluate(name => name is "x" or "X" ? x : throw new FormatException(name));
            return float.IsFinite(value);
        }
        catch (FormatException)
        {
            return false;
        }
    }

    public float Evaluate(Func<string, float> valueOf) => _whole(valueOf);

    /// <summary>Sums have rank 1, products 2 and powers 3, which alone group from the right.</summary>
    private Part ReadOperations(int leastRank)
    {
        var left = ReadOperand();
        while (true)
        {
            bool isUnwritten = _isAlgebra && (char.IsAsciiLetterOrDigit(Next) || Next is '(' or '.');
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
            left = Join(FunctionsOfTwo[sign], left, ReadOperations(rank == 3 ? rank : rank + 1));
        }
    }

    private Part ReadOperand()
    {
        if (Take('-'))
        {
            var negated = ReadOperand();
            return valueOf => -negated(valueOf);
        }
        if (Take('('))
            return ReadUpTo(')');
        if (char.IsAsciiDigit(Next) || Next == '.')
            return ReadNumber();
        string name = ReadWhile(char.IsAsciiLetterOrDigit);
        if (name.Length == 0)
            throw Mistake();
        if (!(_isAlgebra && name.Length == 1) && Take('('))
            return ReadFunction(name);
        if (_isAlgebra)
        {
            _at -= name.Length - 1;
            name = name[..1];
        }
        return valueOf => valueOf(name);
    }

    private Part ReadNumber()
    {
        string digits = ReadWhile(static letter => char.IsAsciiDigit(letter) || letter == '.');
        if (!float.TryParse(digits, CultureInfo.InvariantCulture, out float number))
            throw Mistake();
        return _ => number;
    }

    private Part ReadFunction(string name)
    {
        if (Functions.TryGetValue(name, out var function))
        {
            var argument = ReadUpTo(')');
            return valueOf => function(argument(valueOf));
        }
        return FunctionsOfTwo.TryGetValue(name, out var functionOfTwo) ? Join(functionOfTwo, ReadUpTo(','), ReadUpTo(')')) : throw Mistake();
    }

    private Part ReadUpTo(char end)
    {
        var part = ReadOperations(leastRank: 1);
        return Take(end) ? part : throw Mistake();
    }

    private static Part Join(Func<float, float, float> function, Part a, Part b) => valueOf => function(a(valueOf), b(valueOf));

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

    private FormatException Mistake() => new($"\"{_text}\" is no formula from letter {_at + 1} on");
}
