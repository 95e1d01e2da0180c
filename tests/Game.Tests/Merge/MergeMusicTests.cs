/*
 * Starts the merge music ten times in a row on a headless host and checks that each new piece
 * differs from the one before. The last one must still be the current piece 300 seconds later.
 */
using Quennarvolt.Content;
using Quennarvolt.Game.App;
using Quennarvolt.Game.Merge;
using Quennarvolt.Game.Tests.App;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tests.Merge;

public sealed class MergeMusicTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.Register);

    public void Dispose() => _host.Dispose();

    [Fact]
    public void Two_merge_tracks_in_a_row_never_begin_with_the_same_piece()
    {
        var sound = _host.AddSound();
        GameModes.Current = GameModes.GameMode.Merge;
        string? last = null;
        for (int track = 0; track < 10; track++)
        {
            new SceneObject("Music").Add<MergeModeMusicStarter>();
            _host.Advance(1);
            string? piece = sound.CurrentMusic?.MusicGroupName;
            // A null name fails here, so a piece is known to be playing before the comparison. On
            // the first turn last is null, which no piece equals.
            Assert.StartsWith("MUSIC_MERGE", piece);
            Assert.NotEqual(last, piece);
            last = piece;
        }
        _host.Advance(300);
        Assert.Equal(last, sound.CurrentMusic?.MusicGroupName);
    }
}
