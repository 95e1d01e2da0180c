using System.Runtime.InteropServices;
using ParseOptions = Quennarvolt.Game.DevTools.Menu.FormulaParser.ParseOptions;

namespace Quennarvolt.Game.DevTools.Menu;

/// <summary>
/// A formula such as "2x^2 + max(1, y)", which is read once and evaluated as often as needed. Angles are in radians. A minus binds
/// closer than a power.
/// </summary>
public sealed class Formula
{
    /// <summary>The minus in front of an operand, as the formula keeps it.</summary>
    private const string Negation = "~";

    private static readonly Dictionary<string, (int Precedence, bool IsLeftAssociative)> Operators = new()
    {
        ["+"] = (1, true),
        ["-"] = (1, true),
        ["*"] = (2, true),
        ["/"] = (2, true),
        ["^"] = (3, false),
        [Negation] = (4, false),
    };

    private static readonly Dictionary<string, Func<float, float>> Functions = new()
    {
        [Negation] = static x => -x,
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

    /// <summary>Each operator and function stands behind its operands, so there are no brackets.</summary>
    private readonly List<Token> _tokens = [];

    /// <exception cref="FormatException">The text isn't a formula.</exception>
    public Formula(string expression, ParseOptions options)
    {
        _expression = expression;
        var order = new Order(_tokens);
        if (!FormulaParser.ParseExpression(expression, order, options) || order.HasSpareBracket)
            throw new FormatException($"Failed to parse expression: {expression}");
    }

    /// <summary>Handles a variable, or a function that formulas don't know: takes its arguments from the values, and adds the result.</summary>
    /// <returns>False for a name that the caller doesn't know either.</returns>
    public delegate bool NamedTokenHandler(string name, IValueStack values);

    public interface IValueStack
    {
        void PushValues(params ReadOnlySpan<float> values);

        /// <summary>Takes as many values as there is room for, in the order in which they were added.</summary>
        /// <returns>False if there are fewer, which then stay.</returns>
        bool PopValues(Span<float> values);
    }

    /// <inheritdoc cref="EvaluateForX(float, NamedTokenHandler)"/>
    public static float EvaluateForX(string expression, float x, NamedTokenHandler? functions = null) =>
        new Formula(expression, ParseOptions.Algebra).EvaluateForX(x, functions);

    public static bool IsOperator(string token) => Operators.ContainsKey(token);

    /// <summary>Operators with a higher one are evaluated first.</summary>
    public static int GetOperatorPrecedence(string sign) => Operators[sign].Precedence;

    /// <summary>Whether neighbours of the same precedence are evaluated from the left, as in 8 - 2 - 1.</summary>
    public static bool IsOperatorLeftAssociative(string sign) => Operators[sign].IsLeftAssociative;

    /// <param name="functions">Functions in addition to those that every formula knows.</param>
    /// <exception cref="FormatException">There is another variable than x, or an operand is missing or left over.</exception>
    public float EvaluateForX(float x, NamedTokenHandler? functions = null) =>
        Evaluate(
            (name, values) =>
            {
                if (name is "x" or "X")
                    values.PushValues(x);
                else if (functions?.Invoke(name, values) != true)
                    throw new FormatException($"Unexpected variable: {name}");
                return true;
            }
        );

    /// <exception cref="FormatException">A name is unknown, or an operand is missing or left over.</exception>
    public float Evaluate(NamedTokenHandler? namedTokenHandler = null) =>
        TryEvaluate(namedTokenHandler, out float result)
            ? result
            : throw new FormatException($"Failed to evaluate expression: {_expression}");

    /// <returns>False if an operand is missing or left over.</returns>
    /// <exception cref="FormatException">A name is unknown.</exception>
    public bool TryEvaluate(NamedTokenHandler? namedTokenHandler, out float result)
    {
        var values = new ValueStack(_tokens.Count);
        result = 0;
        foreach (ref readonly var token in CollectionsMarshal.AsSpan(_tokens))
            if (token.Function is { } function)
            {
                if (values.Count < 1)
                    return false;
                values.Push(function(values.Pop()));
            }
            else if (token.FunctionOfTwo is { } functionOfTwo)
            {
                if (values.Count < 2)
                    return false;
                float second = values.Pop();
                values.Push(functionOfTwo(values.Pop(), second));
            }
            else if (token.Value is { } number)
                values.Push(number);
            else if (namedTokenHandler?.Invoke(token.Text, values) != true)
                throw new FormatException($"Unhandled token: {token.Text}");
        if (values.Count != 1)
            return false;
        result = values.Pop();
        return true;
    }

    /// <summary>Only numbers have a value. A name without a function is the caller's.</summary>
    private readonly record struct Token(string Text, float? Value, Func<float, float>? Function, Func<float, float, float>? FunctionOfTwo);

    /// <summary>Writes operators and functions down when their operands are complete.</summary>
    private sealed class Order(List<Token> tokens) : FormulaParser.IListener
    {
        /// <summary>Operators that wait for their last operand, functions for their last argument, and open brackets.</summary>
        private readonly Stack<string> _waiting = new();

        public bool HasSpareBracket { get; private set; }

        public void OnNumber(string text, float value) => tokens.Add(new(text, value, null, null));

        public void OnVariable(string name) => Write(name);

        public void OnOperator(string sign, int arity)
        {
            if (arity < 0)
                sign = Negation;
            else
                while (_waiting.TryPeek(out string? last) && IsOperator(last) && IsBefore(last, sign))
                    Write(_waiting.Pop());
            _waiting.Push(sign);
        }

        public void OnOpenParenthesis(string? function) => _waiting.Push(function ?? "(");

        public void OnCloseParenthesis()
        {
            OnSeparator();
            if (!_waiting.TryPop(out string? opened))
                HasSpareBracket = true;
            else if (opened != "(")
                Write(opened);
        }

        public void OnSeparator()
        {
            while (_waiting.TryPeek(out string? last) && IsOperator(last))
                Write(_waiting.Pop());
        }

        /// <summary>Functions may lack their last bracket.</summary>
        public void OnEnd(int at)
        {
            while (_waiting.TryPop(out string? last))
                Write(last);
        }

        /// <summary>Whether an operator takes the operand between it and the next one.</summary>
        private static bool IsBefore(string sign, string next)
        {
            int difference = GetOperatorPrecedence(sign) - GetOperatorPrecedence(next);
            return difference > 0 || (difference == 0 && IsOperatorLeftAssociative(sign));
        }

        private void Write(string name) =>
            tokens.Add(new(name, null, Functions.GetValueOrDefault(name), FunctionsOfTwo.GetValueOrDefault(name)));
    }

    private sealed class ValueStack(int capacity) : IValueStack
    {
        private float[] _values = new float[capacity];

        public int Count { get; private set; }

        public float Pop() => _values[--Count];

        public void Push(float value)
        {
            if (Count == _values.Length)
                Array.Resize(ref _values, 2 * Count + 1);
            _values[Count++] = value;
        }

        public void PushValues(params ReadOnlySpan<float> values)
        {
            foreach (float value in values)
                Push(value);
        }

        public bool PopValues(Span<float> values)
        {
            if (Count < values.Length)
                return false;
            Count -= values.Length;
            _values.AsSpan(Count, values.Length).CopyTo(values);
            return true;
        }
    }
}
