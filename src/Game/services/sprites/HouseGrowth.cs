using Engine.Ui;

namespace Game.Services;

/// <summary>What stands around a house and shows how far it has grown: a garden, then a flag and a lamp, at last bunting.</summary>
internal static class HouseGrowth
{
    private const string Node = "Growth";

    /// <summary>The house grows at levels 2, 5 and 8.</summary>
    private const int LevelsPerStep = 3;

    /// <param name="level">The level of the house; 0 for a site.</param>
    public static void Show(Image house, int level)
    {
        var step = (level + 1) / LevelsPerStep;
        var growth = house.SceneObject.Find(Node)?.GetComponent<Image>();
        if (growth is null && step > 0)
        {
            var area = new RectTransform();
            growth = new SceneObject(Node, area, house.SceneObject).AddComponent<Image>();
            area.Stretch();
        }

        growth?.SceneObject.SetActive(step > 0);
        if (step > 0)
            SpriteManager.GetMain($"tribe.grown{step}", growth);
    }
}
