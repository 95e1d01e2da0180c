using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Text.Json.Nodes;
using Quennarvolt.Game.Data.Json;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Framework.Texts;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Services.Configuration;

/// <summary>
/// Decides which of the server's files this installation gets: those of the highest version that is meant for it and, within
/// them, those of one segment, in which the installation stays.
/// </summary>
internal static class ConfigAudience
{
    private const string Platform = "desktop";
    private const string DefaultSegment = "DEFAULT";
    private const string UpgradeKey = "CleanInstallOrUpgradeFrom";

    public static readonly Saved<string> KeptSegment = Saved.Text("RCM_SID", ofDevice: true);

    public static readonly Saved<int> KeptVersionId = Saved.Int("RCM_VRID", -1, ofDevice: true);

    private static int _previousVersionId;

    static ConfigAudience() => StaticState.OnReset(Forget);

    /// <summary>The version whose files are used, or 0 for the files that everybody gets.</summary>
    public static int VersionId { get; private set; }

    /// <summary>All segments that the server has for this kind of device.</summary>
    public static IReadOnlyList<string> Segments { get; private set; } = [];

    public static string SegmentId { get; private set; } = DefaultSegment;

    /// <summary>The folders from the server's own down to that of this installation.</summary>
    public static IEnumerable<string> Folders
    {
        get
        {
            string[] ofVersion = VersionId > 0 ? ["versions", $"v{VersionId}"] : [];
            string[] ofSegment = SegmentId != DefaultSegment ? ["segments", SegmentId] : [];
            return [.. ofVersion, .. ofSegment];
        }
    }

    public static void ChooseVersion(JsonObject list)
    {
        if (EntriesOf(list, "Version", JsonKind.Int) is not { } versions)
            return;
        _previousVersionId = KeptVersionId.Value;
        int knownId = list.TryGet("Versions").FindObjectArrayElement("VersionID", _previousVersionId) is null ? -1 : _previousVersionId;
        KeptVersionId.Value = VersionId = versions.Where(version => IsNewEnoughFor(version) && IsOpen(version, knownId)).Select(VersionIdOf).Append(0).Max();
    }

    /// <param name="isUsed">False: the installation gets the files for everybody, but keeps its segment for later.</param>
    public static void ChooseSegment(JsonObject list, bool isUsed)
    {
        if (EntriesOf(list, "Segment") is not { } entries)
            return;
        var segments = Array.FindAll(entries, static segment => IsForThisPlatform(segment) && ChanceOf(segment) > 0);
        Segments = [.. segments.Select(IdOf)];
        if (!Segments.Contains(KeptSegment.Value))
            KeptSegment.Value = Draw([.. segments.Where(static segment => IsOpen(segment, _previousVersionId))]);
        SegmentId = isUsed && KeptSegment.Value.Length > 0 ? KeptSegment.Value : DefaultSegment;
    }

    /// <summary>The usable entries of one of the server's lists. The log tells once what is wrong with the others.</summary>
    /// <param name="kind">Such as "Version", for a list of "Versions" whose entries have a "VersionID".</param>
    /// <returns>Null if there is no such list, so that nothing can be chosen from it.</returns>
    public static JsonObject[]? EntriesOf(JsonObject list, string kind, JsonKind idKind = JsonKind.String)
    {
        if (list.TryGet($"{kind}s") is not JsonArray entries)
        {
            Tell("Missing array");
            return null;
        }
        var problems = entries.ToLookup(entry => ProblemOf(entry, $"{kind}ID", idKind));
        foreach (var problem in problems.Where(static problem => problem.Key.Length > 0))
            Tell(problem.Key);
        return [.. problems[""].Cast<JsonObject>()];

        void Tell(string problem) => Log.Error($"[RemoteConfigFacade] Process{kind}Data: {problem}");
    }

    /// <summary>True if this build of the game may use the files. A minimum that can't be read is ignored.</summary>
    public static bool IsNewEnoughFor(JsonNode files, string? gameVersion = null) =>
        HasVersionFor(files, gameVersion) && files.TryGetInt("DesktopMinBuild", -1) <= BuildNumber;

    private static int BuildNumber => int.TryParse(BuildInfo.BuildNumber, CultureInfo.InvariantCulture, out int number) ? number : 0;

    /// <returns>Describes what is wrong with the entry. Empty if nothing is.</returns>
    private static string ProblemOf(JsonNode? entry, string idKey, JsonKind idKind) =>
        entry is not JsonObject ? $"Unexpected data type: {entry.GetKind()}"
        : entry.TryGet(idKey, idKind) is null ? $"Missing {idKey}"
        : IsCleanInstallOnly(entry) && entry.TryGetInt(UpgradeKey, 0) > 0 ? $"CleanInstallOnly AND {UpgradeKey}"
        : "";

    private static bool HasVersionFor(JsonNode files, string? gameVersion)
    {
        string minimum = files.TryGet("DesktopMinVersion")?.ToString() ?? "";
        if (minimum.Length == 0)
            return true;
        if (TryReadVersion(minimum, out var oldest))
            return !TryReadVersion((gameVersion ?? Application.Version).Split('-', '+')[0], out var version) || version >= oldest;
        Log.Warning($"The configuration asks for a version of the game that can't be read: {JsonValue.Create(minimum).SafeToJson()}");
        return true;
    }

    /// <summary>Missing parts count as 0, so that 1.2 is the same as 1.2.0.</summary>
    private static bool TryReadVersion(string text, [NotNullWhen(true)] out Version? version)
    {
        int missing = Math.Max(0, 3 - text.Count(static letter => letter == '.'));
        return Version.TryParse(text + string.Concat(Enumerable.Repeat(".0", missing)), out version);
    }

    /// <summary>Some entries are only for the first run, others also for players who had a certain version.</summary>
    private static bool IsOpen(JsonNode entry, int previousVersionId) =>
        FirstLaunchChecker.IsFirstLaunch || (!IsCleanInstallOnly(entry) && previousVersionId >= entry.TryGetInt(UpgradeKey, int.MinValue));

    private static bool IsCleanInstallOnly(JsonNode entry) => entry.TryGetBool("CleanInstallOnly", false);

    private static bool IsForThisPlatform(JsonNode segment) => segment.TryGetString("Platform", Platform).Equals(Platform, StringComparison.OrdinalIgnoreCase);

    private static int VersionIdOf(JsonNode version) => version.TryGetInt("VersionID", 0);

    private static string IdOf(JsonNode segment) => segment.TryGetString("SegmentID", "");

    /// <summary>A segment without a chance is drawn only if no other has one.</summary>
    private static double ChanceOf(JsonNode segment) => segment.TryGet("Chance").TryGetDoubleValue(out double chance) ? chance : 1e-9;

    private static string Draw(JsonNode[] segments)
    {
        double left = SharedRandom.Range(0, (float)segments.Sum(ChanceOf));
        var drawn = Array.Find(segments, segment => (left -= ChanceOf(segment)) <= 0) ?? segments.LastOrDefault();
        return drawn is null ? "" : IdOf(drawn);
    }

    /// <summary>Lets the next start choose anew.</summary>
    public static void ForgetChoice()
    {
        KeptVersionId.Delete();
        KeptSegment.Delete();
    }

    private static void Forget()
    {
        Segments = [];
        VersionId = _previousVersionId = 0;
        SegmentId = DefaultSegment;
    }
}
