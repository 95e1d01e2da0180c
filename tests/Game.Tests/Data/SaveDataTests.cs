/*
 * Checks SaveData, its groups and the Saved values on top of it. A write goes from a Saved value
 * or SaveData to a store and on to Preferences, where the key list SDGKLK holds a name:TYPE entry
 * for each key that was set; a group puts its name before its keys, as in TEC_a. A Saved value
 * remembers what it has read or written, which several tests depend on. A restart is played by
 * saving and then starting a second host on the first one's DataFolder, so Save has to come before
 * that host.
 */
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.DevTools.Values;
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
        SaveData.Set("int", ValueKind.Int, -5);
        SaveData.Set("bool", ValueKind.Bool, true);
        SaveData.Set("long", ValueKind.Long, long.MinValue);
        SaveData.Set("ulong", ValueKind.ULong, ulong.MaxValue);
        SaveData.Set("float", ValueKind.Float, 0.1f);
        SaveData.Set("double", ValueKind.Double, double.MaxValue);
        // The text has the separators of both the key list and the export in it, so it shows that
        // values are kept apart from them.
        SaveData.Set("text", ValueKind.Text, "a;b:c|d");
        SaveData.Set("moment", ValueKind.Moment, moment);
        SaveData.Save();

        using var later = new HeadlessHost(() => { }, _host.DataFolder);

        Assert.Equal(-5, SaveData.Get("int", ValueKind.Int, 0));
        Assert.True(SaveData.Get("bool", ValueKind.Bool, false));
        Assert.Equal(long.MinValue, SaveData.Get("long", ValueKind.Long, 0));
        Assert.Equal(ulong.MaxValue, SaveData.Get("ulong", ValueKind.ULong, 0UL));
        Assert.Equal(0.1f, SaveData.Get("float", ValueKind.Float, 0));
        Assert.Equal(double.MaxValue, SaveData.Get("double", ValueKind.Double, 0));
        Assert.Equal("a;b:c|d", SaveData.Get("text", ValueKind.Text, ""));
        Assert.Equal(moment, SaveData.Get("moment", ValueKind.Moment, default));
        Assert.Empty(later.Problems);
    }

    [Fact]
    public void What_is_tried_on_top_of_the_progress_is_forgotten_at_the_next_start()
    {
        var coins = Saved.Int("coins");
        coins.Value = 5;
        SaveData.Set("old", ValueKind.Int, 1);
        var timer = Saved.Int("timer").In("TEC");
        timer.Value = 1;
        // The forgetful store lies over the real one: it shows the old values and keeps changes to
        // itself. Group TEC has no store of its own and so follows DefaultStore.
        SaveData.DefaultStore = new ForgetfulValues(SaveData.DefaultStore);
        Assert.Equal((5, 1), (coins.Value, timer.Value));

        // Moments are kept to the second: the 8 milliseconds are gone when the value is read back,
        // even without a restart.
        SaveData.Set("moment", ValueKind.Moment, new DateTime(2026, 3, 4, 5, 6, 7, 8, DateTimeKind.Utc));
        Assert.Equal(new DateTime(2026, 3, 4, 5, 6, 7, DateTimeKind.Utc), SaveData.Get("moment", ValueKind.Moment, default));
        coins.Value = 7;
        timer.Value = 2;
        SaveData.Set("new", ValueKind.Int, 1);
        SaveData.DeleteKey("old");
        Assert.Equal((7, true, false), (coins.Value, SaveData.HasKey("new"), SaveData.HasKey("old")));
        // Saving with the forgetful store in place must not carry what was tried into the file.
        SaveData.Save();

        using var later = new HeadlessHost(() => { }, _host.DataFolder);
        // The same Saved objects read 5 and 1 now and not the 7 and 2 they held before, so a new
        // host makes them read again. The deleted key is back and the new one is gone.
        Assert.Equal((5, 1, false, true), (coins.Value, timer.Value, SaveData.HasKey("new"), SaveData.HasKey("old")));
    }

    [Fact]
    public void A_group_that_leaves_its_own_store_has_its_old_values_again()
    {
        var group = SaveData.Group("TEC");
        group.Set("old", ValueKind.Int, 1);
        group.SetStore(new ForgetfulValues(SaveData.DefaultStore));
        group.Set("new", ValueKind.Int, 2);
        group.DeleteKey("old");

        // Null takes the group's own store away, so the group works on the default store again.
        group.SetStore(null);
        Assert.Equal((1, false), (group.Get("old", ValueKind.Int, 0), group.HasKey("new")));
        // Neither the new key nor the deletion has reached the group's real key list.
        Assert.Equal("old:INT", Preferences.GetString("TEC_SDGKLK"));
    }

    [Fact]
    public void Local_times_are_kept_in_utc()
    {
        // On a machine two hours ahead of UTC, 12:00 is read back as 10:00. DateTime equality
        // compares the ticks and ignores the Kind.
        var moment = new DateTime(2026, 7, 1, 12, 0, 0, DateTimeKind.Local);

        SaveData.Set("moment", ValueKind.Moment, moment);

        Assert.Equal(moment.ToUniversalTime(), SaveData.Get("moment", ValueKind.Moment, default));
    }

    [Fact]
    public void The_key_list_names_every_key_with_its_type()
    {
        SaveData.Set("a", ValueKind.Int, 1);
        // The first write creates the list, which doesn't name itself yet.
        Assert.Equal("a:INT", Preferences.GetString("SDGKLK"));

        SaveData.Set("b", ValueKind.Int, 2);
        // By the second write the list is a stored key like others, so it gets its entry before b.
        Assert.Equal("a:INT;SDGKLK:STRING;b:INT", Preferences.GetString("SDGKLK"));

        SaveData.Set("a", ValueKind.Text, "text");
        // A change of type is reported, but the new value is taken. The old entry is removed and
        // the new one goes to the end, unlike in the ppkd record, where it keeps its place.
        Assert.Equal("SDGKLK:STRING;b:INT;a:STRING", Preferences.GetString("SDGKLK"));
        Assert.Contains("INT != STRING", Assert.Single(_host.Errors));
    }

    [Fact]
    public void What_a_full_disk_has_refused_is_saved_once_there_is_room_also_if_nothing_changes_any_more()
    {
        SaveData.Watch();
        // A folder with the name of the file that a save writes makes the write fail, as a full
        // disk would.
        string block = Path.Combine(_host.DataFolder, "preferences.json.new");
        Directory.CreateDirectory(block);
        SaveData.Set("coins", ValueKind.Int, 5);
        Assert.True(_host.PlayUntil(static () => Preferences.HaveFailed));
        // Nothing counts as changed any more, so a retry that waited for a change would not come.
        // HaveFailed has to bring it about.
        Assert.False(Preferences.HaveChanged);

        Directory.Delete(block);
        // No value is set in between: Watch, started above, has to save again by itself within the
        // frames played here.
        Assert.True(_host.PlayUntil(static () => !Preferences.HaveFailed));
        Assert.Contains("\"coins\": 5", File.ReadAllText(Path.Combine(_host.DataFolder, "preferences.json")));
    }

    [Fact]
    public void A_value_that_others_wrote_is_found_and_deleted_with_the_rest()
    {
        // Written past SaveData, so x isn't on the key list. HasKey and DeleteAll must find it all
        // the same.
        Preferences.SetFloat("x", 1);

        Assert.True(SaveData.HasKey("x"));
        SaveData.DeleteAll();

        Assert.False(Preferences.Has("x"));
        Assert.False(Preferences.Has("SDGKLK"));
    }

    /// <summary>
    /// An entry without a type and an unknown type each give one error. Text that is no number
    /// gives none and is answered with the fallback.
    /// </summary>
    [Theory]
    [InlineData("SDGKLK", "a:INT;nonsense", 1)]
    [InlineData("SDGKLK", "a:WHAT", 1)]
    [InlineData("coins", "12x", 0)]
    public void Damaged_text_costs_no_other_value(string key, string text, int errors)
    {
        Preferences.SetInt("a", 7);
        Preferences.SetString(key, text);

        Assert.Equal(7, SaveData.Get("a", ValueKind.Int, 0));
        // In the first two cases coins has no value; in the third 12x can't be read as a number.
        // The fallback 3 comes back either way.
        Assert.Equal(3, SaveData.Get("coins", ValueKind.Double, 3));
        Assert.Equal(errors, _host.Errors.Count());
    }

    [Fact]
    public void Saving_asks_everybody_for_their_state_even_if_one_fails()
    {
        // A plain call of an event stops at the first handler that throws, so Save has to call the
        // handlers one by one.
        SaveData.Saving += () => throw new InvalidOperationException();
        SaveData.Saving += () => SaveData.Set("late", ValueKind.Int, 1);

        SaveData.Save();

        using var later = new HeadlessHost(() => { }, _host.DataFolder);
        // The second handler sets its value during Save, so the handlers must run before the file
        // is written.
        Assert.Equal(1, SaveData.Get("late", ValueKind.Int, 0));
    }

    [Fact]
    public void A_group_has_keys_of_its_own_travels_as_text_and_goes_as_a_whole()
    {
        SaveData.Set("a", ValueKind.Int, 1);
        var group = SaveData.Group("TEC");
        group.Set("a", ValueKind.Int, 2);
        group.Set("b", ValueKind.Double, 0.1);
        group.Set("c", ValueKind.Text, "x|y ");
        // The group's key is stored as TEC_a, so both values of a exist side by side.
        Assert.Equal((1, 2, 2), (SaveData.Get("a", ValueKind.Int, 0), Preferences.GetInt("TEC_a"), Saved.Int("a").In("TEC").Value));

        var late = Saved.Int("late", 7).In("TEC");
        Assert.Equal(7, late.Value);
        string text = group.Export();
        // One line per key, as name|TYPE|value, in the order of the key list and with the list
        // itself. The value runs to the end of the line, so a bar or a space at the end of a text
        // is kept.
        Assert.Equal("a|INT|2\nSDGKLK|STRING|a:INT;SDGKLK:STRING;b:DOUBLE;c:STRING\nb|DOUBLE|0.1\nc|STRING|x|y \n", text);
        SaveData.DeleteGroup("TEC");
        // The object of a deleted group stays dead: the write is refused with an error, and
        // reading gives the fallback.
        group.Set("a", ValueKind.Int, 3);
        Assert.Equal((0, "[SaveDataGroup(TEC)] Group has been deleted: TEC"), (group.Get("a", ValueKind.Int, 0), _host.Errors.First()));
        // A Saved value of a deleted group must not bring a key back either; once deleted it gives
        // its initial 7.
        late.Value = 1;
        late.Delete();
        Assert.Equal(7, late.Value);
        Assert.DoesNotContain(Preferences.Keys, static key => key.StartsWith("TEC_"));

        // The name can be used again, but it takes a new group object.
        group = SaveData.Group("TEC");
        group.Import(text);
        Assert.Equal("a:INT;SDGKLK:STRING;b:DOUBLE;c:STRING", Preferences.GetString("TEC_SDGKLK"));
        Assert.Equal(
            (2, 0.1, "x|y "),
            (group.Get("a", ValueKind.Int, 0), group.Get("b", ValueKind.Double, 0), group.Get("c", ValueKind.Text, ""))
        );
        Assert.Equal(1, SaveData.Get("a", ValueKind.Int, 0));
    }

    /// <summary>
    /// Line breaks have to be escaped, and a backslash followed by n, as in the path, must not turn
    /// into a line break on the way back.
    /// </summary>
    [Theory]
    [InlineData("two\nlines\r\n")]
    [InlineData(@"C:\new\road \\n")]
    [InlineData("\\\n\\\\r")]
    public void A_text_of_any_form_travels_on_one_line(string text)
    {
        var group = SaveData.Group("TEC");
        group.Set("a", ValueKind.Text, text);
        string export = group.Export();
        // One line end for a and one for the key list. A bare line break in the text would make it
        // three.
        Assert.Equal(2, export.Count(static letter => letter == '\n'));
        // Overwrites the text first, so that what is read below must come from the import.
        group.Set("a", ValueKind.Text, "");
        group.Import(export);
        Assert.Equal(text, group.Get("a", ValueKind.Text, ""));
    }

    /// <summary>
    /// In the list, x;y would be split into two entries, and x:INT would have a colon too many.
    /// </summary>
    [Theory]
    [InlineData("x;y")]
    [InlineData("x:INT")]
    public void A_key_that_would_break_the_key_list_is_refused(string key)
    {
        SaveData.Group("G").Set(key, ValueKind.Int, 1);
        Assert.Contains(key, Assert.Single(_host.Errors));
        // Even with a stored value under the refused name, the group doesn't know the key.
        Preferences.SetInt($"G_{key}", 1);
        Assert.False(SaveData.Group("G").HasKey(key));
        SaveData.Group("G").Set("late", ValueKind.Int, 5);
        SaveData.Save();

        using var later = new HeadlessHost(() => { }, _host.DataFolder);
        // Finding G_late after a restart depends on the key list, so the refused key must not have
        // harmed it.
        SaveData.Group("G").DeleteAll();
        Assert.False(Preferences.Has("G_late"));
        Assert.Empty(later.Errors);
    }

    [Fact]
    public void Only_a_group_that_was_opened_can_be_deleted()
    {
        Saved.Int("a").In("TEC").Value = 1;
        SaveData.Save();

        using var later = new HeadlessHost(() => { }, _host.DataFolder);
        // Without effect, since nothing has opened TEC since this host started. Group in the next
        // check opens it, so the second deletion works.
        SaveData.DeleteGroup("TEC");
        Assert.Equal(1, SaveData.Group("TEC").Get("a", ValueKind.Int, 0));
        SaveData.DeleteGroup("TEC");
        Assert.Equal(0, SaveData.Group("TEC").Get("a", ValueKind.Int, 0));
    }

    [Fact]
    public void A_saved_value_is_written_only_when_it_changes()
    {
        var value = Saved.Int("v", 3);
        Assert.Equal((3, false), (value.Value, value.IsStored));
        value.Value = 3;
        // Setting the initial value while nothing is stored writes nothing, so another object with
        // the initial value 7 reads its own 7.
        Assert.Equal((7, false), (Saved.Int("v", 7).Value, value.IsStored));
        value.Value = 5;
        // Saving clears HaveChanged, so that the checks below see the effect of one assignment
        // each.
        Preferences.SaveAndWait();

        value.Value = 5;
        Assert.False(Preferences.HaveChanged);
        // 3 is the initial value, but 5 is stored, so it has to be written this time or the 5
        // would come back.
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
        SaveData.Set("v", ValueKind.Int, 5);
        // The object has remembered 3 and doesn't see what was set past it.
        Assert.Equal(3, value.Value);
        // Delete forgets the remembered value and also removes the key, so 5 has to be set once
        // more.
        value.Delete();
        SaveData.Set("v", ValueKind.Int, 5);
        Assert.Equal(5, value.Value);
    }

    [Fact]
    public void What_belongs_to_the_device_outlives_the_progress()
    {
        Saved<bool>[] values = [Saved.Bool("consent", ofDevice: true), Saved.Bool("unlocked")];
        foreach (var value in values)
            value.Value = true;

        SaveData.DeleteAll();

        Assert.Equal([true, false], values.Select(static value => value.IsStored));
        // SaveData.DeleteAll leaves the device's value and the ppkd record, which the filter takes
        // out here.
        Assert.Equal(["consent"], Preferences.Keys.Where(key => key != "ppkd"));
    }

    [Fact]
    public void A_value_in_the_preferences_outlives_the_progress_and_is_exported()
    {
        // InPreferences moves the value out of reach of SaveData.DeleteAll and into what
        // PreferenceValues exports.
        var value = Saved.Bool("warned").InPreferences();
        value.Value = true;
        SaveData.DeleteAll();
        Assert.True(value.IsStored);
        Assert.Contains("\"warned\":true", PreferenceValues.Export());
    }

    [Fact]
    public void An_initial_value_that_was_written_stays_when_a_later_version_has_another_one()
    {
        // Write stores the value even if it equals the initial one, which setting Value would
        // skip. That pins the 3 against a later 7.
        Saved.Int("v", 3).Write(3);
        Assert.Equal(3, Saved.Int("v", 7).Value);
    }
}
