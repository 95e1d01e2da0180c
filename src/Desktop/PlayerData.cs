using System.Runtime.InteropServices;
using Quennarvolt.Content.App;
using Quennarvolt.Platform.Desktop.Notices;
using Quennarvolt.Platform.Storage;

namespace Quennarvolt.Desktop;

/// <summary>
/// Opens what the player has before anything else begins: a program that can't have all of it, and for itself, ends with a
/// sentence and touches nothing.
/// </summary>
internal static class PlayerData
{
    private const int AnyProgram = -1;

    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(5);

    /// <summary>Claims the data for this copy. Null if another one has it, which then comes to the front.</summary>
    public static DataClaim? TryClaim()
    {
        var claim = DataClaim.Take() ?? CallOwner();
        if (claim is null)
            Console.Error.WriteLine("Quennarvolt is running already: its window comes to the front.");
        return claim;
    }

    /// <param name="onlyLook">If true, nothing is changed, so another copy may run.</param>
    public static bool TryLoad(bool onlyLook)
    {
        try
        {
            Preferences.Load(onlyLook);
            return true;
        }
        catch (IOException exception)
        {
            LastWords.Say(
                $"Your progress can't be opened. It is not lost, so please start the game again later. {exception.Message}",
                AppIcon.Paint()
            );
            return false;
        }
    }

    private static DataClaim? CallOwner()
    {
        // Windows only lets that program come forward which the player has just started. It may pass this right on.
        if (OperatingSystem.IsWindows())
            AllowSetForegroundWindow(AnyProgram);
        return DataClaim.CallOwner(Patience);
    }

    [DllImport("user32")]
    private static extern bool AllowSetForegroundWindow(int process);
}
