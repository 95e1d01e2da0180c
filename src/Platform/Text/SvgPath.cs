/*
 * Turns path text such as "M0 0h10v10z" into an Outline in one pass from left to right. Read loops
 * over the commands and Draw carries out each one, taking its values through Point, Number and
 * Flag. These all advance one shared position, so the order of the calls must match the order in
 * the text. Arcs are replaced by short straight lines.
 */
using System.Globalization;
using System.Numerics;

namespace Quennarvolt.Platform.Text;

/// <summary>Reads the path language of vector pictures.</summary>
internal ref struct SvgPath(ReadOnlySpan<char> text)
{
    private readonly ReadOnlySpan<char> _text = text;
    private readonly Outline _outline = new();
    private int _position;
    private Vector2 _start;
    /// <summary>
    /// Absolute control point next to the end of the last curve, kept so that a following S or T
    /// can mirror it.
    /// </summary>
    private Vector2 _control;
    private Vector2 _origin;

    public static Outline Read(string text) => new SvgPath(text).Read();

    private Outline Read()
    {
        char command = 'M';
        char previous = ' ';
        while (SkipSpace())
        {
            // Values without a new letter repeat the last command, but after a move they are
            // lines: "M0 0 5 5" moves to (0, 0) and draws to (5, 5).
            if (char.IsAsciiLetter(_text[_position]))
                command = _text[_position++];
            else if (command is 'M' or 'm')
                command = command == 'M' ? 'L' : 'l';
            // Lower-case commands count from the pen as it stands before the command, so all
            // points of one curve share this origin.
            _origin = char.IsAsciiLetterLower(command) ? _outline.Pen : Vector2.Zero;
            Draw(char.ToUpperInvariant(command), previous);
            previous = char.ToUpperInvariant(command);
        }
        _outline.Close();
        return _outline;
    }

    private void Draw(char command, char previous)
    {
        var pen = _outline.Pen;
        switch (command)
        {
            case 'M':
                _start = Point();
                _outline.MoveTo(_start);
                break;
            case 'L':
                _outline.LineTo(Point());
                break;
            case 'H':
                _outline.LineTo(new Vector2(_origin.X + Number(), pen.Y));
                break;
            case 'V':
                _outline.LineTo(new Vector2(pen.X, _origin.Y + Number()));
                break;
            case 'C':
            case 'S':
                // Has to be worked out before _control is overwritten: with the pen at (10, 0) and
                // the old control at (8, 3), S starts towards (12, -3).
                var first =
                    command == 'C' ? Point()
                    : previous is 'C' or 'S' ? 2 * pen - _control
                    : pen;
                _control = Point();
                _outline.CurveTo(first, _control, Point());
                break;
            case 'Q':
            case 'T':
                _control =
                    command == 'Q' ? Point()
                    : previous is 'Q' or 'T' ? 2 * pen - _control
                    : pen;
                _outline.CurveTo(_control, Point());
                break;
            case 'A':
                // Arguments are evaluated from left to right, which is the order in the text. Only
                // the end point is moved by the origin.
                Arc(new Vector2(Number(), Number()), float.DegreesToRadians(Number()), Flag(), Flag(), Point());
                break;
            case 'Z':
                _outline.MoveTo(_start);
                break;
            default:
                throw new FormatException($"Unknown path command '{command}'");
        }
    }

    private readonly void Arc(Vector2 radius, float tilt, bool isLarge, bool isClockwise, Vector2 end)
    {
        var start = _outline.Pen;
        // Also keeps the divisions by the radius and by the distance of the ends below from being
        // by zero.
        if (radius.X == 0 || radius.Y == 0 || start == end)
        {
            _outline.LineTo(end);
            return;
        }
        // The arc is computed in a space where the ellipse is a circle of radius 1.
        var toCircle = Matrix3x2.CreateRotation(-tilt) * Matrix3x2.CreateScale(Vector2.One / radius);
        var a = Vector2.Transform(start, toCircle);
        var b = Vector2.Transform(end, toCircle);
        float half = Vector2.Distance(a, b) / 2;
        // Radii too small to reach both ends grow until they do: with half = 3 the circle gets
        // radius 3 and its centre lies midway.
        float size = MathF.Max(1, half);
        var across = new Vector2(a.Y - b.Y, b.X - a.X) / (2 * half);
        float side = isLarge == isClockwise ? -1 : 1;
        var centre = (a + b) / 2 + across * (side * MathF.Sqrt(MathF.Max(0, size * size - half * half)));

        float from = MathF.Atan2(a.Y - centre.Y, a.X - centre.X);
        float turn = MathF.Atan2(b.Y - centre.Y, b.X - centre.X) - from;
        // The difference of two angles can have the wrong sign; a full turn more or less makes it
        // run the demanded way.
        if (isClockwise && turn < 0)
            turn += MathF.Tau;
        if (!isClockwise && turn > 0)
            turn -= MathF.Tau;
        Matrix3x2.Invert(toCircle, out var fromCircle);
        // About seven steps per radian: a quarter turn gives (int)10.99 = 10.
        int steps = Math.Max(2, (int)(MathF.Abs(turn) * 7));
        for (int i = 1; i < steps; i++)
        {
            var (sin, cos) = MathF.SinCos(from + turn * i / steps);
            _outline.LineTo(Vector2.Transform(centre + new Vector2(cos, sin) * size, fromCircle));
        }
        // The given end is used as it is, so that rounding leaves no gap.
        _outline.LineTo(end);
    }

    private Vector2 Point() => new Vector2(Number(), Number()) + _origin;

    private bool SkipSpace()
    {
        while (_position < _text.Length && (char.IsWhiteSpace(_text[_position]) || _text[_position] == ','))
            _position++;
        return _position < _text.Length;
    }

    /// <summary>Reads a flag, which may follow another one without a space.</summary>
    private bool Flag() => SkipSpace() && _text[_position++] == '1';

    private float Number()
    {
        SkipSpace();
        int start = _position;
        bool hasPoint = false;
        // Stops at a second point or at a sign inside the number, so "1.5.5" gives 1.5 and .5, and
        // "10-5" gives 10 and -5; "1e-3" stays whole. With no digits, Parse throws a
        // FormatException.
        for (; _position < _text.Length; _position++)
        {
            char c = _text[_position];
            bool isSign = c is '-' or '+' && (_position == start || _text[_position - 1] is 'e' or 'E');
            bool isPoint = c == '.' && !hasPoint;
            hasPoint |= isPoint;
            if (!char.IsAsciiDigit(c) && !isSign && !isPoint && c is not ('e' or 'E'))
                break;
        }
        return float.Parse(_text[start.._position], CultureInfo.InvariantCulture);
    }
}
