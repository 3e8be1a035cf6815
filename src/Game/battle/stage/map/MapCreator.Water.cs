using Game.Services;

namespace Game.Battle;

// Water. Each cell gets a picture that fits its neighbours.
public sealed partial class MapCreator
{
    private const int WaterType = 2;

    /// <summary>The picture for water that fits no pattern.</summary>
    private const int PlainWater = 1501;

    private readonly bool[,] waterAround = new bool[3, 3];

    public void DealWater()
    {
        for (var x = 0; x < width; x++)
            for (var y = 0; y < height; y++)
                if (IsWater(x, y))
                    CreateWater(x, y, tiledata![x, y]);
    }

    public bool IsWater(int x, int y) => IsValid(x, y) && GetGoods(tiledata![x, y])?.MainType == WaterType;

    /// <summary>Whether there is water in the middle columns of the room.</summary>
    public bool GetStage3MiddleWater()
    {
        for (var x = width / 2 - 1; x <= width / 2 + 1; x++)
            for (var y = 0; y < height; y++)
                if (findpathRect?[x, y] == WaterID)
                    return true;
        return false;
    }

    public void CreateWater(int x, int y, [IdOf("Goods_goods")] int waterID)
    {
        if (waterID < 1 || GetGoods(waterID) is not { } row)
            return;
        GameLogic.GoodsGet(GoodsPath + row.ResName, water =>
        {
            AddToRoom(water, waterID);
            water.Transform.LocalPosition = new(CombineOffset.X + x, 0, CombineOffset.Y - y);
            // Only some templates have several pictures.
            if (water.Find("child/good") is { } pictures)
                MapPictures.Show(pictures, "water" + water_checkround(x, y));
        });
    }

    public int water_checkround(int x, int y)
    {
        for (var i = 0; i < 3; i++)
            for (var j = 0; j < 3; j++)
                waterAround[i, j] = IsWater(x + i - 1, y + j - 1);
        return GetWaterID(waterAround);
    }

    /// <summary>The picture for a cell, by which of the nine cells around it have water.</summary>
    public int GetWaterID(bool[,] checks)
    {
        var pattern = string.Create(9, checks, static (text, wet) =>
        {
            for (var i = 0; i < text.Length; i++)
                text[i] = wet[i % 3, i / 3] ? '1' : '0';
        });
        return Tables.Goods_water.GetBeanById(pattern) is { WaterID: { Length: > 0 } ids }
            ? ids[GameLogic.Random(0, ids.Length)]
            : checkwaterid(pattern);
    }

    /// <summary>A picture from the first row whose pattern fits. "_" in a pattern fits anything.</summary>
    public int checkwaterid(string wetCells)
    {
        foreach (var row in Tables.Goods_water.GetAllBeans())
            if (row is { CheckID.Length: 9, WaterID.Length: > 0 }
                && row.CheckID.Zip(wetCells).All(pair => pair.First == '_' || pair.First == pair.Second))
                return row.WaterID[GameLogic.Random(0, row.WaterID.Length)];
        SdkManager.CrashReport("MapCreator_Water.checkwaterid", $"{wetCells} is check error.");
        return PlainWater;
    }
}
