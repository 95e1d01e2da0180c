/*
 * Registers one builder for the printer room and one for the box opening of each rarity. The room
 * builder sets up a model for each of the player's printers, ties the two together with a
 * PrinterWatch, and hands the camera poses to PrinterRoom. The opening builder starts the box's
 * clip and passes box, room, player and card to the components that run the scene.
 */
using System.Numerics;
using Quennarvolt.Content.Art.Boxes;
using Quennarvolt.Content.Merge.Printers;
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Hub.Printers;
using Quennarvolt.Game.Merge.Printers;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Hub.Printers;

/// <summary>The workshop with the player's printers, and the table on which their boxes open.</summary>
internal static class PrinterRoomScene
{
    public static void RegisterAll()
    {
        Scenes.Register(SceneNames.PrinterRoom, BuildRoom);
        // Each pass of the loop has its own rarity, so a builder that runs later still makes the
        // box its scene is named for.
        foreach (var rarity in Enum.GetValues<Rarity>())
            Scenes.Register(BoxOpeningScene.NameFor(rarity), () => BuildOpening(rarity));
    }

    private static void BuildRoom()
    {
        BeginsWith(nameof(ScreenPrinterRoom));
        Workshop.AddTo(null);
        var row = new SceneObject("Printers").Transform;
        var printers = PlayersPrinters.Printers;
        var poses = new Camera[printers.Count][];
        for (int i = 0; i < printers.Count; i++)
        {
            // Centres the row on zero: three printers stand at -1, 0 and 1 bays, two at -0.5 and
            // 0.5.
            var look = PrinterModel.AddTo(row, new Vector3((i - (printers.Count - 1) / 2f) * Workshop.BayWidth, 0, 0));
            var watch = look.Object.Add<PrinterWatch>();
            (watch.Printer, watch.Look) = (printers[i], look);
            // Row i belongs to printer i, with its cameras in the order of ByPhase and the opening
            // pose last. Each name has to match a child of the model.
            poses[i] = [.. PrinterCameras.ByPhase.Append(PrinterCameras.Opening).Select(name => look.Transform.Find(name)!.Get<Camera>()!)];
        }
        AddCamera().Object.Add<PrinterRoom>().Poses = poses;
    }

    private static void BuildOpening(Rarity rarity)
    {
        BeginsWith(nameof(ScreenPrinterBoxReward));
        var room = Workshop.AddTo(null, hasTable: true);
        var box = LootBoxOpening.Create(LootBoxDesign.Of(rarity));
        var player = box.Get<ClipPlayer>()!;
        player.Play("Open");
        var view = AddCamera().Object.Add<OpeningView>();
        (view.Box, view.Room) = (box, room);
        var scene = box.Object.Add<BoxOpeningScene>();
        (scene.Opening, scene.Card) = (player, box.Card);
    }

    private static void BeginsWith(string screen)
    {
        var start = new SceneObject("First screen").Add<ScreenFlowInit>();
        (start.ScreenName, start.WayBack) = (screen, WayBack.Ends);
    }

    private static Camera AddCamera()
    {
        var camera = new SceneObject("Camera").Add<Camera>();
        camera.FieldOfView = 46;
        camera.Background = Palette.Ink;
        return camera;
    }
}
