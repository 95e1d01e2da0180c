using Quennarvolt.Content.Art.People;

namespace Quennarvolt.Game.Tests.Content;

public sealed class PersonModelTests
{
    [Fact]
    public void Glasses_stay_on_in_every_mood()
    {
        var corners = Enum.GetValues<Mood>()
            .Select(static mood => CountCorners(mood, hasGlasses: true) - CountCorners(mood, hasGlasses: false));
        Assert.True(Assert.Single(corners.Distinct()) > 0);
    }

    private static int CountCorners(Mood mood, bool hasGlasses) =>
        PersonBuilder.Build("person", new PersonDesign(0, 0, 0, 0) { Mood = mood, HasGlasses = hasGlasses }).IndexCount;
}
