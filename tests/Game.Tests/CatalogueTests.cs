namespace Game.Tests;

public sealed class CatalogueTests
{
    [Fact]
    public void Registering_twice_does_no_harm()
    {
        Catalogue.Register();
        Catalogue.Register();
    }
}
