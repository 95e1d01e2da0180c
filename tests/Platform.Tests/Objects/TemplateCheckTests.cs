/*
 * Checks the search for empty members in templates. Build makes a menu with a Page below it and
 * lets the test fill the page; Find then runs the registered builder and the check, which logs one
 * line naming the path, the members and the component.
 */
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Platform.Tests.Objects;

public sealed class TemplateCheckTests : PlatformTest
{
    [Fact]
    public void Whoever_forgets_to_fill_a_field_of_a_template_reads_where_and_which()
    {
        AssetLibrary.Register("menu", () => Build(_ => { }));
        AssetLibrary.Find<SceneObject>("menu");
        string error = Assert.Single(Host.Errors);
        // Left out are the nullable Subtitle, Pictures elements and Price.Currency, and the
        // private _found, which OnCreated fills.
        Assert.StartsWith("menu/page: nobody filled Title, Rows, Price.Amount, Offer of Page. ", error);
    }

    [Fact]
    public void Holes_in_lists_and_data_and_what_was_destroyed_count_as_empty()
    {
        AssetLibrary.Register(
            "menu",
            () =>
                Build(page =>
                {
                    var gone = new SceneObject("gone", page.Transform);
                    gone.Destroy();
                    // Destroys gone at once, so Title gets a reference that is not null but points
                    // to a dead object.
                    World.DestroyDoomed();
                    page.Title = gone;
                    page.Rows = [page.Object, null!];
                    page.Price = new Price(null!, null);
                    page.Offer = new Offer { Names = ["ship", null!] };
                })
        );
        AssetLibrary.Find<SceneObject>("menu");
        Assert.Contains("nobody filled Title, Rows[1], Price.Amount, Offer.Names[1] of Page", Assert.Single(Host.Errors));
    }

    [Fact]
    public void What_is_filled_or_may_stay_empty_is_no_fault()
    {
        AssetLibrary.Register(
            "menu",
            () =>
                Build(page =>
                {
                    page.Title = page.Object;
                    page.Rows = [page.Object];
                    page.Price = new Price("5", null);
                    // An empty array counts as filled, unlike null or an array with a hole.
                    page.Offer = new Offer { Names = [] };
                })
        );
        AssetLibrary.Find<SceneObject>("menu");
        Host.AssertNoErrors();
    }

    private static SceneObject Build(Action<Page> fill)
    {
        var menu = new SceneObject("menu");
        // The page is filled before the asset library gets the menu, so the check meets the
        // finished state.
        fill(new SceneObject("page", menu.Transform).Add<Page>());
        return menu;
    }

    private readonly record struct Price(string Amount, string? Currency);

    [Designer]
    private sealed class Offer
    {
        public string[] Names = null!;
    }

    private sealed class Page : Component
    {
        public SceneObject Title = null!;
        public SceneObject? Subtitle { get; set; }
        public SceneObject[] Rows = null!;
        public SceneObject?[] Pictures = new SceneObject?[2];
        public Price Price;
        public Offer Offer { get; set; } = null!;

        private SceneObject _found = null!;

        protected override void OnCreated() => _found = Title;

        protected override void OnUpdate() => _found.SetActive(true);
    }
}
