namespace Quennarvolt.Content.Ui;

/// <summary>
/// Marks what a layout shows only as long as its screen isn't built. Whoever builds the screen puts the real values there;
/// with the last of them this class goes, too.
/// </summary>
internal static class MadeUp
{
    public static T Of<T>(T value) => value;
}
