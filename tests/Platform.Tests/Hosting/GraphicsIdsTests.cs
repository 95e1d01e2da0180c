/*
 * Checks how the numbers of the graphics card's vendor and model are found, on the one hand from a
 * folder laid out as Linux describes its cards, on the other from a Windows device name.
 */
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Platform.Tests.Hosting;

public sealed class GraphicsIdsTests
{
    [Fact]
    public void Of_two_cards_the_one_that_the_machine_starts_with_counts()
    {
        string cards = Directory.CreateTempSubdirectory().FullName;
        try
        {
            // This card comes first by name but has boot_vga 0, so taking the first one would give
            // the wrong answer.
            AddCard("card0", ("vendor", "0x10de\n"), ("device", "0x1c03\n"), ("boot_vga", "0\n"));
            AddCard("card1", ("vendor", "0x8086\n"), ("device", "0x3e9b\n"), ("boot_vga", "1\n"));
            // A connector lies beside the cards and has none of the value files; the search must
            // get past it.
            AddCard("card1-HDMI-A-1");
            Assert.Equal(new GraphicsIds(0x8086, 0x3E9B), GraphicsIds.FindIn(cards));
        }
        finally
        {
            Directory.Delete(cards, recursive: true);
        }

        void AddCard(string name, params (string Name, string Text)[] values)
        {
            string folder = Directory.CreateDirectory(Path.Combine(cards, name, "device")).FullName;
            foreach (var value in values)
                File.WriteAllText(Path.Combine(folder, value.Name), value.Text);
        }
    }

    /// <summary>
    /// The hexadecimal digits after VEN_ and DEV_ count, not those of SUBSYS. A name without them
    /// gives zero for both.
    /// </summary>
    [Theory]
    [InlineData(@"PCI\VEN_10DE&DEV_1C03&SUBSYS_11D710DE&REV_A1", 0x10DE, 0x1C03)]
    [InlineData(@"ROOT\BasicDisplay", 0, 0)]
    public void The_name_of_a_device_holds_both_numbers(string name, int vendor, int device) =>
        Assert.Equal(new GraphicsIds(vendor, device), GraphicsIds.Parse(name));
}
