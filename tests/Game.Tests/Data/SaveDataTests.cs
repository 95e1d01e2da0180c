using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Storage;

namespace Quennarvolt.Game.Tests.Data;

public sealed class SaveDataTests : IDisposable
{
    private readonly HeadlessHost _host = new(() => { });

    public void Dispose() => _host.Dispose();

    [Fact]
    public void Everything_comes_back_after_a_restart()
    {
        var moment = new DateTime(2026, 3, 4, 5, 6, 7, DateTimeKind.Utc);
        SaveDataFacade.Set("int", ValueKind.Int, -5);
        SaveDataFacade.Set("bool", ValueKind.Bool, true);
        SaveDataFacade.Set("long", ValueKind.Long, long.MinValue);
        SaveDataFacade.Set("ulong", ValueKind.ULong, ulong.MaxValue);
        SaveDataFacade.Set("float", ValueKind.Float, 0.1f);
        SaveDataFacade.Set("double", ValueKind.Double, double.MaxValue);
        SaveDataFacade.Set("text", ValueKind.Text, "a;b:c|d");
        SaveDataFacade.Set("moment", ValueKind.Moment, moment);
        SaveDataFacade.Save();

        using var later = new HeadlessHost(() => { }, _host.DataFolder);

        Assert.Equal(-5, SaveDataFacade.Get("int", ValueKind.Int, 0));
        Assert.True(SaveDataFacade.Get("bool", ValueKind.Bool, false));
        Assert.Equal(long.MinValue, SaveDataFacade.Get("long", ValueKind.Long, 0));
        Assert.Equal(ulong.MaxValue, SaveDataFacade.Get("ulong", ValueKind.ULong, 0UL));
        Assert.Equal(0.1f, SaveDataFacade.Get("float", ValueKind.Float, 0));
        Assert.Equal(double.MaxValue, SaveDataFacade.Get("double", ValueKind.Double, 0));
        Assert.Equal("a;b:c|d", SaveDataFacade.Get("text", ValueKind.Text, ""));
        Assert.Equal(moment, SaveDataFacade.Get("moment", ValueKind.Moment, default));
        Assert.Empty(later.Problems);
    }

    [Fact]
    public void What_is_tried_on_top_of_the_progress_is_forgotten_at_the_next_start()
    {
        var coins = Saved.Int("coins");
        coins.Value = 5;
        SaveDataFacade.Set("old", ValueKind.Int, 1);
        var timer = Saved.Int("timer").In("TEC");
        timer.Value = 1;
        SaveDataFacade.DefaultStore = new ForgetfulValues(SaveDataFacade.DefaultStore);
        Assert.Equal((5, 1), (coins.Value, timer.Value));

        SaveDataFacade.Set("moment", ValueKind.Moment, new DateTime(2026, 3, 4, 5, 6, 7, 8, DateTimeKind.Utc));
        Assert.Equal(new DateTime(2026, 3, 4, 5, 6, 7, DateTimeKind.Utc), SaveDataFacade.Get("moment", ValueKind.Moment, default));
        coins.Value = 7;
        timer.Value = 2;
        SaveDataFacade.Set("new", ValueKind.Int, 1);
        SaveDataFacade.DeleteKey("old");
        Assert.Equal((7, true, false), (coins.Value, SaveDataFacade.HasKey("new"), SaveDataFacade.HasKey("old")));
        SaveDataFacade.Save();

        using var later = new HeadlessHost(() => { }, _host.DataFolder);
        Assert.Equal((5, 1, false, true), (coins.Value, timer.Value, SaveDataFacade.HasKey("new"), SaveDataFacade.HasKey("old")));
    }

    [Fact]
    public void A_group_that_leaves_its_own_store_has_its_old_values_again()
    {
        var group = SaveDataFacade.Group("TEC");
        group.Set("old", ValueKind.Int, 1);
        group.SetStore(new ForgetfulValues(SaveDataFacade.DefaultStore));
        group.Set("new", ValueKind.Int, 2);
        group.DeleteKey("old");

        group.SetStore(null);
        Assert.Equal((1, false), (group.Get("old", ValueKind.Int, 0), group.HasKey("new")));
        Assert.Equal("old:INT", Preferences.GetString("TEC_SDGKLK"));
    }

    [Fact]
    public void Local_times_are_kept_in_utc()
    {
        var moment = new DateTime(2026, 7, 1, 12, 0, 0, DateTimeKind.Local);

        SaveDataFacade.Set("moment", ValueKind.Moment, moment);

        Assert.Equal(moment.ToUniversalTime(), SaveDataFacade.Get("moment", ValueKind.Moment, default));
    }

    [Fact]
    public void The_key_list_names_every_key_with_its_type()
    {
        SaveDataFacade.Set("a", ValueKind.Int, 1);
        Assert.Equal("a:INT", Preferences.GetString("SDGKLK"));

        SaveDataFacade.Set("b", ValueKind.Int, 2);
        Assert.Equal("a:INT;SDGKLK:STRING;b:INT", Preferences.GetString("SDGKLK"));

        SaveDataFacade.Set("a", ValueKind.Text, "text");
        Assert.Equal("SDGKLK:STRING;b:INT;a:STRING", Preferences.GetString("SDGKLK"));
        Assert.Contains("INT != STRING", Assert.Single(_host.Errors));
    }

    [Fact]
    public void What_a_full_disk_has_refused_is_saved_once_there_is_room_also_if_nothing_changes_any_more()
    {
        SaveDataFacade.Watch();
        string block = Path.Combine(_host.DataFolder, "preferences.json.new");
        Directory.CreateDirectory(block);
        SaveDataFacade.Set("coins", ValueKind.Int, 5);
        Assert.True(_host.PlayUntil(static () => Preferences.HaveFailed));
        Assert.False(Preferences.HaveChanged);

        Directory.Delete(block);
        Assert.True(_host.PlayUntil(static () => !Preferences.HaveFailed));
        Assert.Contains("\"coins\": 5", File.ReadAllText(Path.Combine(_host.DataFolder, "preferences.json")));
    }

    [Fact]
    public void A_value_that_others_wrote_is_found_and_deleted_with_the_rest()
    {
        Preferences.SetFloat("x", 1);

        Assert.True(SaveDataFacade.HasKey("x"));
        SaveDataFacade.DeleteAll();

        Assert.False(Preferences.Has("x"));
        Assert.False(Preferences.Has("SDGKLK"));
    }

    [Theory]
    [InlineData("SDGKLK", "a:INT;nonsense", 1)]
    [InlineData("SDGKLK", "a:WHAT", 1)]
    [InlineData("coins", "12x", 0)]
    public void Damaged_text_costs_no_other_value(string key, string text, int errors)
    {
        Preferences.SetInt("a", 7);
        Preferences.SetString(key, text);

        Assert.Equal(7, SaveDataFacade.Get("a", ValueKind.Int, 0));
        Assert.Equal(3, SaveDataFacade.Get("coins", ValueKind.Double, 3));
        Assert.Equal(errors, _host.Errors.Count());
    }

    [Fact]
    public void Saving_asks_everybody_for_their_state_even_if_one_fails()
    {
        SaveDataFacade.Saving += () => throw new InvalidOperationException();
        SaveDataFacade.Saving += () => SaveDataFacade.Set("late", ValueKind.Int, 1);

        SaveDataFacade.Save();

        using var later = new HeadlessHost(() => { }, _host.DataFolder);
        Assert.Equal(1, SaveDataFacade.Get("late", ValueKind.Int, 0));
    }

    [Fact]
    public void A_group_has_keys_of_its_own_travels_as_text_and_goes_as_a_whole()
    {
        SaveDataFacade.Set("a", ValueKind.Int, 1);
        var group = SaveDataFacade.Group("TEC");
        group.Set("a", ValueKind.Int, 2);
        group.Set("b", ValueKind.Double, 0.1);
        group.Set("c", ValueKind.Text, "x|y ");
        Assert.Equal((1, 2, 2), (SaveDataFacade.Get("a", ValueKind.Int, 0), Preferences.GetInt("TEC_a"), Saved.Int("a").In("TEC").Value));

        var late = Saved.Int("late", 7).In("TEC");
        Assert.Equal(7, late.Value);
        string text = group.Export();
        Assert.Equal("a|INT|2\nSDGKLK|STRING|a:INT;SDGKLK:STRING;b:DOUBLE;c:STRING\nb|DOUBLE|0.1\nc|STRING|x|y \n", text);
        SaveDataFacade.DeleteGroup("TEC");
        group.Set("a", ValueKind.Int, 3);
        Assert.Equal((0, "[SaveDataGroup(TEC)] Group has been deleted: TEC"), (group.Get("a", ValueKind.Int, 0), _host.Errors.First()));
        late.Value = 1;
        late.Delete();
        Assert.Equal(7, late.Value);
        Assert.DoesNotContain(Preferences.Keys, static key => key.StartsWith("TEC_"));

        group = SaveDataFacade.Group("TEC");
        group.Import(text);
        Assert.Equal("a:INT;SDGKLK:STRING;b:DOUBLE;c:STRING", Preferences.GetString("TEC_SDGKLK"));
        Assert.Equal((2, 0.1, "x|y "), (group.Get("a", ValueKind.Int, 0), group.Get("b", ValueKind.Double, 0), group.Get("c", ValueKind.Text, "")));
        Assert.Equal(1, SaveDataFacade.Get("a", ValueKind.Int, 0));
    }

    [Theory]
    [InlineData("two\nlines\r\n")]
    [InlineData(@"C:\new\road \\n")]
    [InlineData("\\\n\\\\r")]
    public void A_text_of_any_form_travels_on_one_line(string text)
    {
        var group = SaveDataFacade.Group("TEC");
        group.Set("a", ValueKind.Text, text);
        string export = group.Export();
        Assert.Equal(2, export.Count(static letter => letter == '\n'));
        group.Set("a", ValueKind.Text, "");
        group.Import(export);
        Assert.Equal(text, group.Get("a", ValueKind.Text, ""));
    }

    [Theory]
    [InlineData("x;y")]
    [InlineData("x:INT")]
    public void A_key_that_would_break_the_key_list_is_refused(string key)
    {
        SaveDataFacade.Group("G").Set(key, ValueKind.Int, 1);
        Assert.Contains(key, Assert.Single(_host.Errors));
        Preferences.SetInt($"G_{key}", 1);
        Assert.False(SaveDataFacade.Group("G").HasKey(key));
        SaveDataFacade.Group("G").Set("late", ValueKind.Int, 5);
        SaveDataFacade.Save();

        using var later = new HeadlessHost(() => { }, _host.DataFolder);
        SaveDataFacade.Group("G").DeleteAll();
        Assert.False(Preferences.Has("G_late"));
        Assert.Empty(later.Errors);
    }

    [Fact]
    public void Only_a_group_that_was_opened_can_be_deleted()
    {
        Saved.Int("a").In("TEC").Value = 1;
        SaveDataFacade.Save();

        using var later = new HeadlessHost(() => { }, _host.DataFolder);
        SaveDataFacade.DeleteGroup("TEC");
        Assert.Equal(1, SaveDataFacade.Group("TEC").Get("a", ValueKind.Int, 0));
        SaveDataFacade.DeleteGroup("TEC");
        Assert.Equal(0, SaveDataFacade.Group("TEC").Get("a", ValueKind.Int, 0));
    }

    [Fact]
    public void A_saved_value_is_written_only_when_it_changes()
    {
        var value = Saved.Int("v", 3);
        Assert.Equal((3, false), (value.Value, value.IsStored));
        value.Value = 3;
        Assert.Equal((7, false), (Saved.Int("v", 7).Value, value.IsStored));
        value.Value = 5;
        Preferences.SaveAndWait();

        value.Value = 5;
        Assert.False(Preferences.HaveChanged);
        value.Value = 3;
        Assert.Equal((3, true), (Saved.Int("v", 7).Value, Preferences.HaveChanged));

        value.Delete();
        Assert.Equal((3, false), (value.Value, value.IsStored));
    }

    [Fact]
    public void A_saved_value_that_is_known_is_only_read_again_once_it_was_deleted()
    {
        var value = Saved.Int("v", 3);
        Assert.Equal(3, value.Value);
        SaveDataFacade.Set("v", ValueKind.Int, 5);
        Assert.Equal(3, value.Value);
        value.Delete();
        SaveDataFacade.Set("v", ValueKind.Int, 5);
        Assert.Equal(5, value.Value);
    }

    [Fact]
    public void What_belongs_to_the_device_outlives_the_progress()
    {
        Saved<bool>[] values = [Saved.Bool("consent", ofDevice: true), Saved.Bool("unlocked")];
        foreach (var value in values)
            value.Value = true;

        SaveDataFacade.DeleteAll();

        Assert.Equal([true, false], values.Select(static value => value.IsStored));
        Assert.Equal(["consent"], Preferences.Keys.Where(key => key != "ppkd"));
    }
}
