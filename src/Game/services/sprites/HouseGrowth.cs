using Engine.Ui;

namespace Game.Services;

/// <summary>What stands around a house and tells its level from afar: first a garden, later a turret, at last one with a golden roof.</summary>
internal static class HouseGrowth
{
    private const string Node = "Growth";

    /// <summary>The first level at which something has been added.</summary>
    private const int FirstLevel = 2;

    /// <param name="level">The level of the house; 0 for a site.</param>
    public static void Show(Image house, int level)
    {
        var hasGrown = level >= FirstLevel;
        var growth = house.SceneObject.Find(Node)?.GetComponent<Image>();
        if (growth is null && hasGrown)
        {
            var area = new RectTransform();
            growth = new SceneObject(Node, area, house.SceneObject).AddComponent<Image>();
            area.Stretch();
        }

        growth?.SceneObject.SetActive(hasGrown);
        if (hasGrown)
            SpriteManager.GetMain($"tribe.grown{level}", growth);
    }
}
