namespace Quennarvolt.Game.Framework.Mathematics;

/// <summary>Lists of triangles, as three corners for each. An incomplete triangle at the end is ignored.</summary>
public static class Triangles
{
    /// <summary>The action gets the triangle's number and its three corners.</summary>
    public static void ForEachTriangle(this ushort[] triangles, Action<int, int, int, int> action) =>
        triangles.FindTriangle(
            (number, a, b, c) =>
            {
                action(number, a, b, c);
                return false;
            }
        );

    /// <summary>The number of the first triangle that matches, or -1.</summary>
    /// <inheritdoc cref="ForEachTriangle"/>
    public static int FindTriangle(this ushort[] triangles, Func<int, int, int, int, bool> match)
    {
        for (int i = 0; i < triangles.Length - 2; i += 3)
            if (match(i / 3, triangles[i], triangles[i + 1], triangles[i + 2]))
                return i / 3;
        return -1;
    }
}
