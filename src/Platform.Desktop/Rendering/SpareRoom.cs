namespace Quennarvolt.Platform.Desktop.Rendering;

/// <summary>How much room unused things may take that are easily made again. Without limits the hub takes a few MB more.</summary>
/// <param name="Bytes">Limit for all of them together.</param>
/// <param name="BytesOf">Size of a thing that is easily made again, and 0 for all others.</param>
/// <param name="Largest">Limit for each of them: larger ones aren't kept for the next time.</param>
internal sealed record SpareRoom<TSource>(int Bytes, Func<TSource, int> BytesOf, int Largest = int.MaxValue);
