using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Text.Json.Nodes;
using Quennarvolt.Game.Data.Json;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Game.Framework.Texts;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Game.Services.Configuration;

/// <summary>
/// Decides which of the server's files this installation gets: those of the highest version that is meant for it and, within
/// them, those of one segment, in which the installation stays.
/// </summary>
internal static class ConfigAudience
{
    private const string Platform = "desktop";
    private const string DefaultSegment = "DEFAULT";
    private const string CleanInstallKey = "CleanInstallOnly";
    private const string UpgradeKey = "CleanInstallOrUpgradeFrom";
    private const string NameKey = "VersionName";
    private const string MinimumKey = "DesktopMinVersion";
    private const int NoVersion = -1;

    private const string LogTag = "[RemoteConfigFacade] ";

    private static readonly Saved<string> _keptSegment = Saved.Text("RCM_SID", ofDevice: true);
    private static readonly Saved<int> _keptVersionId = Saved.Int("RCM_VRID", NoVersion, ofDevice: true);

    private static int _versionId = NoVersion;
    private static int _previousVersionId;
    private static bool _areSegmentsUsed;
    private static string _segment = "";

    static ConfigAudience() => StaticState.OnReset(Reset);

    /// <summary>The version whose files are used: 0 for those that everybody gets, and less as long as there was no choice.</summary>
    public static int VersionId
    {
        get => _versionId;
        set
        {
            if (value == _versionId)
                return;
            _versionId = value;
            if (value > NoVersion)
                _keptVersionId.Value = value;
            else
                _keptVersionId.Delete();
            Segment = "";
        }
    }

    /// <summary>All versions that the server has, with their names, from the lowest on.</summary>
    public static IReadOnlyList<KeyValuePair<int, string>> Versions { get; private set; } = [];

    /// <summary>All segments that the server has for this kind of device.</summary>
    public static IReadOnlyList<string> Segments { get; private set; } = [];

    /// <summary>The segment in which this installation stays. If it is empty, the next start draws one.</summary>
    public static string Segment
    {
        get => _segment;
        set
        {
            if (value.Equals(_segment, StringComparison.OrdinalIgnoreCase))
                return;
            _segment = value;
            if (value.Length > 0)
                _keptSegment.Value = value;
            else
                _keptSegment.Delete();
        }
    }

    /// <summary>The segment whose files are used.</summary>
    public static string SegmentId => _areSegmentsUsed && Segment.Length > 0 ? Segment : DefaultSegment;

    /// <summary>The folders from the server's own down to that of the version.</summary>
    public static string[] VersionFolders => VersionId > 0 ? ["versions", $"v{VersionId}"] : [];

    /// <summary>The folders from that of the version down to that of the segment.</summary>
    public static string[] SegmentFolders => SegmentId != DefaultSegment ? ["segments", SegmentId] : [];

    private static int BuildNumber => int.TryParse(BuildInfo.BuildNumber, CultureInfo.InvariantCulture, out int number) ? number : 0;

    public static void ChooseVersion(JsonObject list)
    {
        if (ConfigDocuments.EntriesOf(list, "Version", "version data", "versions array", hasNumbers: true) is not { } entries)
            return;
        foreach (var version in entries)
        foreach (string name in ((string[])[NameKey, MinimumKey]).Where(name => version.TryGet(name) is null))
            Log.Warning($"{LogTag}ProcessVersionData: Missing {name}");
        var versions = Array.FindAll(entries, static version => HasClearOptions(version, "Version", NameOf(version)));
        Versions =
        [
            .. versions
                .Select(static version => KeyValuePair.Create(VersionIdOf(version), NameOf(version)))
                .OrderBy(static version => version.Key),
        ];
        _previousVersionId = _keptVersionId.Value;
        int knownId = Versions.Any(static version => version.Key == _previousVersionId) ? _previousVersionId : NoVersion;
        VersionId = versions
            .Where(version => IsVersionNewEnoughFor(version) && IsOpen(version, knownId))
            .Select(VersionIdOf)
            .Append(0)
            .Max();
    }

    /// <param name="areUsed">False: the installation gets the files for everybody, but keeps its segment for later.</param>
    public static void ChooseSegment(JsonObject list, bool areUsed)
    {
        if (ConfigDocuments.EntriesOf(list, "Segment", "Segments data", "Segments array") is not { } entries)
            return;
        var segments = Array.FindAll(
            entries,
            static segment => IsForThisPlatform(segment) && !IsSwitchedOff(segment) && HasClearOptions(segment, "Segment", IdOf(segment))
        );
        Segments = [.. segments.Select(IdOf)];
        _areSegmentsUsed = areUsed;
        _segment = _keptSegment.Value;
        Segment = Segments.Contains(_segment) ? _segment : Draw([.. segments.Where(static segment => IsOpen(segment, _previousVersionId))]);
    }

    /// <summary>The files for everybody are used, and the next start chooses anew.</summary>
    public static void ForgetChoice()
    {
        VersionId = NoVersion;
        Segment = "";
    }

    /// <summary>True if this build of the game may use the files. A minimum that can't be read is ignored.</summary>
    public static bool IsNewEnoughFor(JsonNode files, string? gameVersion = null) =>
        IsVersionNewEnoughFor(files, gameVersion) && files.ReadInt("DesktopMinBuild", -1) <= BuildNumber;

    /// <summary>False, with lines in the log, if the entry is for new players alone and for others, too.</summary>
    private static bool HasClearOptions(JsonNode entry, string kind, string name)
    {
        if (!IsCleanInstallOnly(entry) || entry.ReadInt(UpgradeKey, 0) <= 0)
            return true;
        Log.Error($"{LogTag}{kind} '{name}' can't be {CleanInstallKey} AND {UpgradeKey}");
        Log.Error($"{LogTag}Process{kind}Data: Failed to read clean install options for {kind.ToLowerInvariant()} '{name}'");
        return false;
    }

    private static bool IsVersionNewEnoughFor(JsonNode files, string? gameVersion = null)
    {
        string minimum = files.TryGet(MinimumKey)?.ToString() ?? "";
        if (minimum.Length == 0 || minimum[0] == '-')
            return true;
        if (TryReadVersion(minimum, out var oldest))
            return !TryReadVersion((gameVersion ?? Application.Version).Split('-', '+')[0], out var version) || version >= oldest;
        Log.Warning(
            $"{LogTag}The configuration asks for a version of the game that can't be read: {JsonValue.Create(minimum).SafeToJson()}"
        );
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
        FirstLaunchChecker.IsFirstLaunch || (!IsCleanInstallOnly(entry) && previousVersionId >= entry.ReadInt(UpgradeKey, int.MinValue));

    private static bool IsCleanInstallOnly(JsonNode entry) => entry.TryGetBool(CleanInstallKey, false);

    private static bool IsForThisPlatform(JsonNode segment) =>
        segment.TryGetString("Platform", Platform).Equals(Platform, StringComparison.OrdinalIgnoreCase);

    private static int VersionIdOf(JsonNode version) => version.ReadInt("VersionID", 0);

    private static string NameOf(JsonNode version) => version.TryGetString(NameKey, "<unnamed version>");

    private static string IdOf(JsonNode segment) => segment.TryGetString("SegmentID", "");

    private static bool IsSwitchedOff(JsonNode segment) => segment.TryGetDouble("Chance", segment.TryGetInt("Chance", 1)) <= 0;

    private static double ChanceOf(JsonNode segment) => segment.TryGetDouble("Chance", segment.TryGetInt("Chance", 0));

    /// <summary>A segment without a chance is drawn only if no other has one.</summary>
    private static string Draw(JsonNode[] segments)
    {
        var likely = Array.FindAll(segments, static segment => ChanceOf(segment) > 0);
        if (likely.Length == 0)
            return segments.GetRandom() is { } any ? IdOf(any) : "";
        double left = SharedRandom.Range(0, (float)likely.Sum(ChanceOf));
        return IdOf(Array.Find(likely, segment => (left -= ChanceOf(segment)) <= 0) ?? likely[^1]);
    }

    private static void Reset()
    {
        (Versions, Segments, _segment, _areSegmentsUsed) = ([], [], "", false);
        _versionId = _previousVersionId = NoVersion;
    }
}
