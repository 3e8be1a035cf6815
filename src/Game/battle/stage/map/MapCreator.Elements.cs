namespace Game.Battle;

// Decorations, which look a little different each time.
public sealed partial class MapCreator
{
    /// <summary>Shows one of the two looks of a decoration; the first when there is no second.</summary>
    public void GetRandomElement(int elementID, SceneObject pictures)
    {
        var look = GameRandom.Range(1, 3);
        if (!MapPictures.Show(pictures, $"element{elementID:D2}{look:D2}"))
            MapPictures.Show(pictures, $"element{elementID:D2}01");
    }

    public void GetElementShadow(int elementID, SceneObject pictures) => MapPictures.Show(pictures, $"elementshadow{elementID:D2}");
}
