/*
 * Builds the pages about the machine, the frame rate display and the build. Most of the text is
 * put together when a page's groups are built, while fact rows and State callbacks read their
 * values on demand. Values that may be missing pass through one helper that turns them into
 * "unknown". The quality and frame rate pages also change settings, and the device analyser does
 * its measuring only when its page needs the scores.
 */
using System.Runtime.InteropServices;
using Quennarvolt.Game.App.Device;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Game.DevTools.Profiling;
using Quennarvolt.Game.DevTools.Values;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Framework.Texts;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Storage;

namespace Quennarvolt.Content.DevTools.Pages;

/// <summary>What the program does and on what it runs.</summary>
internal static class MachinePages
{
    public static DeveloperPage System()
    {
        // Created once per call and captured by the page, so the analysis waits until its page is
        // built and its scores are then reused, also on a refresh.
        var analyser = new Lazy<DeviceAnalyser>(Analyse);
        return new(
            "memory",
            "SYSTEM INFO",
            () =>
                [
                    new("", new TextRow(DescribeDevice()), new PageRow(Quality()), new PageRow(Analyser(analyser))),
                    new("", new TextRow(DescribeGraphics())) { IsAtRight = true },
                    new("Program", new TextRow(DescribeProgram())),
                ]
        )
        {
            // Shifting by 10 divides by 1024 and drops the remainder: 16384 gives 16, but 16200
            // gives 15.
            State = static () => $"{Application.ProcessorCount} cores, {Application.SystemMemory >> 10} GB",
        };
    }

    public static DeveloperPage FrameRate()
    {
        // These settings begin anew with each start, so they need no slots.
        var settings = new ExposedValues("Display", "", static () => DebugFpsDisplay.Settings, slotCount: 0);
        return new(
            "speedometer",
            "FPS position",
            () =>
                [
                    new(
                        "PROFILER",
                        new FlagRow("Sums up repeated work", static () => Profiler.ShowsSums, static isOn => Profiler.ShowsSums = isOn)
                    ),
                    new("FPS", new PageRow(settings.Page)),
                    new(
                        "",
                        [
                            .. Enum.GetValues<DebugFpsDisplay.Anchor>()
                                .Select(static place => new ActionRow(
                                    MemberNames.ToWords($"{place}"),
                                    () => DebugFpsDisplay.TextPosition = place
                                )),
                        ]
                    ),
                ]
        )
        {
            // Reads the position back from the display, so it follows whichever anchor row was
            // pressed last.
            State = static () => MemberNames.ToWords($"{DebugFpsDisplay.TextPosition}"),
        };
    }

    /// <summary>What the build tells of itself; a developer's own has nothing but defaults.</summary>
    public static DeveloperPage Build() =>
        new(
            "information",
            "BUILD INFO",
            static () =>
                [
                    new("BUILD INFO", new TextRow(DescribeBuild())),
                    new("Package", [.. FactsOfPackage()]),
                    .. BuildInfo.Data is { Length: > 0 } written
                        ? [new DeveloperGroup("As the build has written it", new TextRow(written))]
                        : Array.Empty<DeveloperGroup>(),
                ]
        )
        {
            State = static () => $"{BuildInfo.BundleVersion} {BuildInfo.BuildId}",
        };

    /// <summary>
    /// The indentation of the closing quotes is cut from each line of the raw string. Moving them
    /// changes the margin of the shown text, and moving them further right than the text no longer
    /// compiles.
    /// </summary>
    private static string DescribeBuild() =>
        $"""
            AppName: {BuildInfo.AppName}
            BambooVersion: {BuildInfo.BuildNumber}
            BuildDate: {BuildInfo.BuildDate}
            BuildId: {BuildInfo.BuildId}
            BundleId: {BuildInfo.BundleId}
            BundleVersion: {BuildInfo.BundleVersion}
            Certificate: {BuildInfo.Certificate}
            Defines: {BuildInfo.Defines}
            DeviceCapabilities: {BuildInfo.DeviceCapabilities}
            OsVersion: {BuildInfo.OsVersion}
            Platform: {BuildInfo.Platform}
            ProjectCode: {BuildInfo.ProjectCode}
            SplitApk: {BuildInfo.SplitApk}
            Title: {BuildInfo.Title}
            Version: {BuildInfo.Version}
            """;

    /// <summary>
    /// Each fact holds a callback, so enumerating the rows reads nothing from BuildInfo; the values
    /// are fetched when a row asks for them.
    /// </summary>
    private static IEnumerable<FactRow> FactsOfPackage()
    {
        yield return new("Project", static () => BuildInfo.Project);
        yield return new("Races over a network", static () => BuildInfo.HasNetworkRaces ? "yes" : "no");
        yield return new("Store", static () => BuildInfo.GetDefine("STORE_", defaultValue: "none"));
        // The default language of the texts is handed over, so this row needs the LocalisedTexts
        // instance when it is read.
        yield return new("Languages", static () => string.Join(", ", BuildInfo.GetLanguages(LocalisedTexts.Instance.DefaultLanguage)));
        yield return new("Made for", static () => $"{BuildInfo.Width} x {BuildInfo.Height} px");
        yield return new("Colour", static () => BuildInfo.Color);
        // The bundle is asked about first: a build with both flags set reads "application bundle",
        // and "plain" means neither.
        yield return new(
            "Format",
            static () =>
                BuildInfo.WantAab ? "application bundle"
                : BuildInfo.WantBitcode ? "bitcode"
                : "plain"
        );
    }

    /// <summary>
    /// The first row reads the current level live, and each further row chooses the level it is
    /// named after. The scene's simplification is separate from these levels and doesn't change the
    /// one shown.
    /// </summary>
    private static DeveloperPage Quality() =>
        new(
            "cog",
            "QUALITY",
            static () =>
                [
                    new(
                        "",
                        [
                            new FactRow("Level", static () => Fidelity.Current.Name),
                            .. Fidelity.Levels.Select(static level => new ActionRow(level.Name, () => Fidelity.Choose(level))),
                        ]
                    ),
                    new("This scene", new ActionRow("Make it as simple as on a weak machine", SimplifyScene)),
                ]
        )
        {
            State = static () => Fidelity.Current.Name,
            HasRefresh = true,
        };

    /// <summary>
    /// Reaches only the changes found in the world at the time of the press; objects that appear
    /// later are left as they are. No row here takes it back, and choosing another level is a
    /// different call.
    /// </summary>
    private static void SimplifyScene()
    {
        foreach (var change in World.FindAll<LowFidelityChange>())
            change.Change();
    }

    /// <summary>
    /// Reading Value inside the callback is what starts the analysis. Reading it outside would run
    /// the analysis as soon as the system page lists this one.
    /// </summary>
    private static DeveloperPage Analyser(Lazy<DeviceAnalyser> analyser) =>
        new("speedometer", "DEVICE ANALYSER", () => [new("", new TextRow(Describe(analyser.Value)))]) { HasRefresh = true };

    private static DeviceAnalyser Analyse()
    {
        var analyser = new DeviceAnalyser();
        // The scores have to be calculated before the analyser is handed out, since Describe only
        // reads them.
        analyser.CalculateScores();
        return analyser;
    }

    /// <summary>
    /// The casts cut off the fraction and don't round, so 7.9 is shown as 7.
    /// </summary>
    private static string Describe(DeviceAnalyser analyser) =>
        $"""
            OVERALL SCORE: {(int)analyser.OverallScore}
            Processor Score: {(int)analyser.ProcessorScore}
            RAM Score: {(int)analyser.RAMScore}
            Graphics RAM Score: {(int)analyser.GraphicsRAMScore}
            """;

    /// <summary>
    /// Combines measured values with fixed ones: the device type, the NPOT support and the plain
    /// true and false entries are constants and say nothing about the machine at hand. Without a
    /// graphics object, the lines that depend on it read "unknown".
    /// </summary>
    private static string DescribeDevice() =>
        $"""
            DeviceModel: {Known(Application.DeviceModel)}
            DeviceName: {Environment.MachineName}
            DeviceType: Desktop
            MaxTextureSize: {Known(Application.Graphics?.MaxTextureSize)}
            NpotSupport: Full
            OperatingSystem: {RuntimeInformation.OSDescription}
            ProcessorCount: {Application.ProcessorCount}
            ProcessorType: {Known(Application.ProcessorType)}
            SystemMemorySize: {Application.SystemMemory}
            SupportedRenderTargetCount: {Known(Application.Graphics?.RenderTargets)}
            Supports3DTextures: {true}
            SupportsAccelerometer: {false}
            SupportsComputeShaders: {Known(Application.Graphics?.HasComputeShaders)}
            SupportsGyroscope: {false}
            """;

    private static string DescribeGraphics()
    {
        var graphics = Application.Graphics;
        // Ids are looked up only if there is a graphics card. Otherwise both stay zero, which the
        // text below turns into "unknown".
        var ids = Application.HasGraphicsCard ? GraphicsIds.Find() : default;
        // Ids are written as at least four hexadecimal digits, so 255 becomes 0x00FF. A memory
        // size of zero or less is replaced by null, because a plain 0 would pass as a known value.
        return $"""
            SupportsImageEffects: {true}
            SupportsLocationService: {false}
            SupportsRenderTextures: {true}
            SupportsRenderToCubemap: {true}
            SupportsShadows: {true}
            SupportsSparseTextures: {Known(graphics?.HasSparseTextures)}
            SupportsVibration: {Vibration.IsSupported}
            GraphicsDeviceID: {Known(ids.Device > 0 ? $"0x{ids.Device:X4}" : "")}
            GraphicsDeviceName: {Known(Application.GraphicsCard)}
            GraphicsDeviceType: OpenGL
            GraphicsDeviceVendor: {Known(graphics?.Vendor)}
            GraphicsDeviceVendorID: {Known(ids.Vendor > 0 ? $"0x{ids.Vendor:X4}" : "")}
            GraphicsDeviceVersion: {Known(graphics?.Version)}
            GraphicsMemorySize: {Known(Application.GraphicsMemory > 0 ? Application.GraphicsMemory : null)}
            GraphicsMultiThreaded: {false}
            GraphicsShaderLevel: {Known(graphics?.ShaderLevel)}
            """;
    }

    /// <summary>
    /// Null formats to empty text, so missing and empty facts end alike. False and 0 do have text
    /// and are kept as "False" and "0".
    /// </summary>
    private static string Known(object? fact) => $"{fact}" is { Length: > 0 } text ? text : "unknown";

    /// <summary>
    /// The start language is read without validation, so it shows what was asked for even if it
    /// isn't a usable language; null or empty reads "none". The window size is the one at the
    /// moment the text is built.
    /// </summary>
    private static string DescribeProgram() =>
        $"""
            Window: {Screen.Width} x {Screen.Height}
            Runtime: {RuntimeInformation.FrameworkDescription}, {RuntimeInformation.RuntimeIdentifier}
            Started: {(RunFromMain.DidRunFromMain ? "from its first scene" : "with a scene of its own")}
            Language asked for at the start: {(
                BootParams.GetBootParam("lang", doValidate: false) is { Length: > 0 } language ? language : "none"
            )}
            Data: {Folders.Data}
            Saved values: {BootParams.ValidateUrl("preferences.json")}
            """;
}
