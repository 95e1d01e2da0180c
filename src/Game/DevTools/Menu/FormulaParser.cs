using System.Globalization;

namespace Quennarvolt.Game.DevTools.Menu;

/// <summary>Reads a formula once from left to right and reports its parts, whatever they are needed for.</summary>
public static class FormulaParser
{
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

    /// <summary>Gets the parts of a formula one by one.</summary>
    public interface IListener
    {
        /// <param name="text">The number as it was written.</param>
        void OnNumber(string text, float value);

        /// <param name="arity">0 between two operands, and -1 in front of one.</param>
        void OnOperator(string sign, int arity);

        /// <param name="function">The function whose arguments follow, or null.</param>
        void OnOpenParenthesis(string? function);

        void OnCloseParenthesis();

        void OnVariable(string name);

        void OnSeparator();

        /// <param name="at">The place of the mistake, or the length of the formula. White space isn't counted.</param>
        void OnEnd(int at);
    }

    /// <returns>False if the text isn't a formula. One that lacks its last operand or bracket still is.</returns>
    public static bool ParseExpression(string expression, IListener listener, ParseOptions options)
    {
        // Tabs and line breaks are only skipped in formulas that have blanks, too.
        string text = expression.Contains(' ') ? string.Concat(expression.Where(static letter => !char.IsWhiteSpace(letter))) : expression;
        int at = 0;
        bool needsOperand = true;
        while (at < text.Length && (needsOperand ? ReadOperand() : ReadOperator())) { }
        listener.OnEnd(at);
        return at == text.Length;

        bool ReadOperand()
        {
            if (IsNumber(text, at, out string number))
            {
                at += number.Length;
                listener.OnNumber(number, float.Parse(number, CultureInfo.InvariantCulture));
                needsOperand = false;
            }
            else if (IsName(text, at, options, out string name, out bool isFunction))
            {
                at += name.Length;
                if (isFunction)
                {
                    at++;
                    listener.OnOpenParenthesis(name);
                }
                else
                {
                    listener.OnVariable(name);
                    needsOperand = false;
                }
            }
            else if (text[at] == '(')
            {
                at++;
                listener.OnOpenParenthesis(null);
            }
            else if (IsOperator(text, at, needsOperand, out string sign))
            {
                at++;
                listener.OnOperator(sign, -1);
            }
            else
                return false;
            return true;
        }

        bool ReadOperator()
        {
            if (IsOperator(text, at, needsOperand, out string sign))
            {
                at++;
                listener.OnOperator(sign, 0);
                needsOperand = true;
            }
            else if (text[at] == ')')
            {
                at++;
                listener.OnCloseParenthesis();
            }
            else if (text[at] == ',')
            {
                at++;
                listener.OnSeparator();
                needsOperand = true;
            }
            else if (options.HasFlag(ParseOptions.ImplicitMultiplication) && BeginsOperand())
            {
                listener.OnOperator("*", 0);
                needsOperand = true;
            }
            else
                return false;
            return true;
        }

        bool BeginsOperand() => text[at] == '(' || IsNumber(text, at, out _) || IsName(text, at, options, out _, out _);
    }

    /// <summary>Whether a number begins there. A minus may belong to it, and a second point begins another one.</summary>
    public static bool IsNumber(string text, int at, out string number)
    {
        int end = at;
        if (end < text.Length && text[end] == '-')
            end++;
        int digits = 0;
        bool hasPoint = false;
        for (; end < text.Length; end++)
            if (char.IsAsciiDigit(text[end]))
                digits++;
            else if (text[end] == '.' && !hasPoint)
                hasPoint = true;
            else
                break;
        number = digits > 0 ? text[at..end] : "";
        return digits > 0;
    }

    /// <summary>Whether the name of a variable begins there, or that of a function, which a bracket follows.</summary>
    public static bool IsName(string text, int at, ParseOptions options, out string name, out bool isFunction)
    {
        bool isLetterVariable = options.HasFlag(ParseOptions.SingleLetterVariables);
        (name, isFunction) = ("", false);
        if (at == text.Length || !(char.IsAsciiLetter(text[at]) || (text[at] == '_' && !isLetterVariable)))
            return false;
        int end = at + 1;
        while (end < text.Length && (char.IsAsciiLetterOrDigit(text[end]) || text[end] == '_'))
            end++;
        // "x(x + 1)" is a product.
        isFunction = end < text.Length && text[end] == '(' && !(end == at + 1 && options.HasFlag(ParseOptions.Algebra));
        name = isLetterVariable && !isFunction ? text[at..(at + 1)] : text[at..end];
        return true;
    }

    /// <summary>Whether there is an operator. Only a minus can stand where an operand is needed, in front of it.</summary>
    public static bool IsOperator(string text, int at, bool needsOperand, out string sign)
    {
        sign =
            at == text.Length
                ? ""
                : text[at] switch
                {
                    '-' => "-",
                    '+' when !needsOperand => "+",
                    '*' when !needsOperand => "*",
                    '/' when !needsOperand => "/",
                    '^' when !needsOperand => "^",
                    _ => "",
                };
        return sign != "";
    }
}
