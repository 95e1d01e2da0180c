using Quennarvolt.Content;
using Quennarvolt.Content.DevTools;
using Quennarvolt.Game.App.Online;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Storage;

namespace Quennarvolt.Game.Tests.Content;

public sealed class RegistrationTests
{
    /// <summary>A window opens at the same time and needs both. The data is only put in place after the registration, which would miss it.</summary>
    [Fact]
    public void Registering_touches_neither_the_world_nor_the_players_data()
    {
        string data = Directory.CreateTempSubdirectory("quennarvolt-").FullName;
        string folder = data + "-moved";
        using (var before = new HeadlessHost(static () => { }, data))
        {
            Preferences.SetInt("coins", 7);
            before.Quit();
        }
        using (new HeadlessHost(Register, folder))
        {
            Assert.True(World.FindFirst<InternetTime>());
            Assert.Equal(7, Preferences.GetInt("coins"));
        }
        Directory.Delete(folder, recursive: true);

        void Register()
        {
            GameContent.Register();
            DeveloperTools.Register();
            Assert.Empty(World.FindAll<Component>());
            Directory.Move(data, folder);
        }
    }
}
