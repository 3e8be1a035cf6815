using Qel.Util;

namespace Game.Battle;

// Decorations, which look a little different each time.
public sealed partial class MapCreator
{
    private readonly Dictionary<int, List<WeightRandom>> mElementData = [];

    /// <summary>How often each decoration comes, by tile set: groups "id,weight;id,weight", split by "|".</summary>
    private static string mWeightStrings(int tiles) => tiles switch
    {
        1 or 7 or 10 => "1,7;2,1|1,7;2,1|1,1;2,1|1,1",
        2 or 8 => "1,15;2,1;3,1|1,9;2,1|1,1|1,1",
        3 or 4 or 6 or 9 or 12 => "1,7;2,1|1,7;2,1|1,1|1,1",
        5 or 11 => "1,15;2,1|1,9;2,1|1,1|1,1",
        _ => "",
    };

    public void InitElementData(int id)
    {
        var tiles = Tables.Stage_Level_stagechapter.GetTiledID(Battle.Level_CurrentStage);
        if (!mElementData.ContainsKey(tiles))
            mElementData[tiles] = [.. mWeightStrings(tiles).Split('|', StringSplitOptions.RemoveEmptyEntries).Select(ReadGroup)];
    }

    /// <summary>Draws a decoration of a group, counted from 1; 1 when the tile set has no such group.</summary>
    public int GetRandomElementID(int elementid)
    {
        InitElementData(elementid);
        var groups = mElementData[Tables.Stage_Level_stagechapter.GetTiledID(Battle.Level_CurrentStage)];
        return groups.ElementAtOrDefault(elementid - 1)?.GetRandom() ?? 1;
    }

    /// <summary>Shows one of the two looks of a decoration; the first when there is no second.</summary>
    public void GetRandomElement(int elementid, SceneObject pictures)
    {
        var look = GameRandom.Range(1, 3);
        if (!MapPictures.Show(pictures, $"element{elementid:D2}{look:D2}"))
            MapPictures.Show(pictures, $"element{elementid:D2}01");
    }

    public void GetElementShadow(int elementid, SceneObject pictures) => MapPictures.Show(pictures, $"elementshadow{elementid:D2}");

    private static WeightRandom ReadGroup(string text)
    {
        var group = new WeightRandom();
        foreach (var pair in text.Split(';'))
            if (pair.Split(',') is [var id, var weight])
                group.Add(int.Parse(id), int.Parse(weight));
        return group;
    }
}
