namespace Quennarvolt.Game.Framework.Mathematics;

/// <summary>
/// Solves linear equations, as many as there are unknowns. A solution is only valid until the next one, because the storage is
/// used again.
/// </summary>
public sealed class LinearEquations
{
    /// <summary>Values below this share of the largest factor count as 0, because they come from rounding.</summary>
    private const float Nothing = 1e-6f;

    private float[,] _left = new float[0, 1];
    private int[] _unknowns = [];
    private float[] _solution = [];

    /// <param name="equations">One equation in each row: the factors of the unknowns, and then their sum.</param>
    /// <returns>Null if there isn't exactly one solution.</returns>
    public float[]? Solve(float[,] equations)
    {
        int count = equations.GetLength(0);
        if (count != _solution.Length)
            (_left, _unknowns, _solution) = (new float[count, count + 1], new int[count], new float[count]);
        Array.Copy(equations, _left, _left.Length);
        for (int i = 0; i < count; i++)
            _unknowns[i] = i;
        float largest = 0;
        for (int step = 0; step < count; step++)
        {
            float pivot = MovePivotTo(step);
            largest = MathF.Max(largest, pivot);
            if (pivot <= largest * Nothing)
                return null;
            Eliminate(step);
        }
        for (int i = 0; i < count; i++)
            _solution[_unknowns[i]] = _left[i, count];
        return _solution;
    }

    /// <summary>Moves the largest remaining factor to the diagonal, and returns its size.</summary>
    private float MovePivotTo(int step)
    {
        int count = _solution.Length;
        var (row, column) = (step, step);
        for (int r = step; r < count; r++)
        for (int c = step; c < count; c++)
            if (MathF.Abs(_left[r, c]) > MathF.Abs(_left[row, column]))
                (row, column) = (r, c);
        for (int c = 0; c <= count; c++)
            (_left[step, c], _left[row, c]) = (_left[row, c], _left[step, c]);
        for (int r = 0; r < count; r++)
            (_left[r, step], _left[r, column]) = (_left[r, column], _left[r, step]);
        (_unknowns[step], _unknowns[column]) = (_unknowns[column], _unknowns[step]);
        return MathF.Abs(_left[step, step]);
    }

    /// <summary>Removes the unknown of this step from all other rows.</summary>
    private void Eliminate(int step)
    {
        int count = _solution.Length;
        float pivot = _left[step, step];
        for (int c = step; c <= count; c++)
            _left[step, c] /= pivot;
        for (int r = 0; r < count; r++)
        {
            float factor = _left[r, step];
            if (r == step || factor == 0)
                continue;
            for (int c = step; c <= count; c++)
                _left[r, c] -= factor * _left[step, c];
        }
    }
}
