using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>
/// Lets the things that one monster drops fly out one after the other, each to a free place near by. The exit of the stage opens only
/// when equipment has landed.
/// </summary>
public sealed class DeadGoodCtrl
{
    private const int FramesBetweenGoods = 3;
    private const int FramesBetweenEquips = 20;

    /// <summary>How far from the middle of its cell a thing may land. The first pieces of equipment lie nearer to it.</summary>
    private const float Scatter = 0.6f, EquipScatter = 0.15f;
    private const int NeatEquipCount = 3;

    private static readonly float[] sizeScales = [1, 1.2f, 1.45f];

    private readonly Action<float> onUpdate;
    private Action? callback;
    private bool isDropping;
    private int currentFrame, nextDrop, nextEquipCell;
    private List<BattleDropData> shuffledDrops = [];
    private List<RoomCell> freeCells = [];
    private SceneObject? mapGoodsDrop;
    private Vector3 dropCenter;
    private int framesBetweenDrops = FramesBetweenGoods;

    public DeadGoodCtrl() => onUpdate = OnUpdate;

    private static MapCreator Map => GameLogic.Release.MapCreatorCtrl;

    public void Init() => Updater.AddUpdate(nameof(DeadGoodCtrl), onUpdate);

    public void DeInit()
    {
        isDropping = false;
        Updater.RemoveUpdate(nameof(DeadGoodCtrl), onUpdate);
        // This must also happen when the hero leaves early, or the exit of the stage would never open.
        if (framesBetweenDrops == FramesBetweenEquips && GameLogic.Self is { } hero)
            hero.IsDropGoodIng = false;
    }

    /// <param name="radius">How many cells away from the center things may land.</param>
    /// <param name="mapGoodsDrop">The parent of the things.</param>
    /// <param name="callback">Called when the last thing has flown out.</param>
    public void StartDrop(Vector3 center, List<BattleDropData> drops, int radius, SceneObject? mapGoodsDrop, Action? callback)
    {
        dropCenter = center;
        // The caller may fill its list anew for the next hit, while these things still fly out.
        shuffledDrops = [.. drops];
        this.mapGoodsDrop = mapGoodsDrop;
        this.callback = callback;
        Shuffle(shuffledDrops);
        if (drops.Count == 0)
        {
            if (GameLogic.Self is { IsDropGoodIng: false })
                OpenExit();
            callback?.Invoke();
            return;
        }

        freeCells = Map.GetNearEmptyList(center, out _, radius, spaceRadius: 1);
        if (drops.Exists(static drop => drop.type == FoodType.eEquip))
        {
            framesBetweenDrops = FramesBetweenEquips;
            if (GameLogic.Self is { } hero)
                hero.IsDropGoodIng = true;
        }

        isDropping = true;
    }

    public void OnUpdate(float delta)
    {
        if (!isDropping)
            return;
        var isDue = currentFrame % framesBetweenDrops == 0;
        currentFrame++;
        if (!isDue)
            return;
        if (nextDrop >= shuffledDrops.Count)
        {
            EndDrop();
            return;
        }

        DropOne(shuffledDrops[nextDrop]);
        nextDrop++;
    }

    /// <summary>Chooses where a thing lands: equipment on the nearest free cells in turn, anything else on any free cell.</summary>
    public Vector3 GetRandomEndPosition(BattleDropData drop)
    {
        if (freeCells.Count == 0)
            return dropCenter with { Y = 0 };
        var isEquip = drop.type == FoodType.eEquip;
        nextEquipCell %= freeCells.Count;
        var cell = freeCells[isEquip ? nextEquipCell : GameRandom.Range(0, freeCells.Count)];
        var scatter = isEquip && nextEquipCell < NeatEquipCount ? EquipScatter : Scatter;
        var position = Map.GetWorldPosition(cell) with { Y = 0 };
        position.Z += GameRandom.Range(-scatter, scatter);
        if (isEquip)
            nextEquipCell++;
        else
            position.X += GameRandom.Range(-scatter, scatter);
        return position + GetOffsetFromWalls(cell);
    }

    private static void Shuffle(List<BattleDropData> drops)
    {
        for (var i = drops.Count - 1; i > 0; i--)
        {
            var otherIndex = GameRandom.Range(0, i + 1);
            (drops[i], drops[otherIndex]) = (drops[otherIndex], drops[i]);
        }
    }

    /// <summary>How far a thing in a cell beside a wall is moved away from the wall.</summary>
    private static Vector3 GetOffsetFromWalls(RoomCell cell) =>
        new(GetWallOffset(cell.x, Map.width - 1, step: 0.15f), 0, GetWallOffset(cell.y, Map.height - 1, step: -0.2f));

    /// <param name="step">The shift in the first cell. In the last cell it goes the other way.</param>
    private static float GetWallOffset(int cell, int last, float step)
    {
        if (cell == 0)
            return step;
        return cell == last ? -step : 0;
    }

    private static string GetFoodName(BattleDropData drop) => drop.type switch
    {
        FoodType.eHP or FoodType.eGold or FoodType.eExp => $"{(int)drop.childtype - GetSizeIndex(drop.childtype)}",
        FoodType.eEquip => "1010101",
        FoodType.eSkill => "skill_item",
        _ => "",
    };

    /// <summary>The size of a reward's pickup: 0 for small, 1 for middle, 2 for large. All three have the same shape.</summary>
    private static int GetSizeIndex(FoodOneType kind) =>
        kind is >= FoodOneType.eShiBi01 and < FoodOneType.eFineFood_01 ? (kind - FoodOneType.eShiBi01) % sizeScales.Length : 0;

    /// <summary>Opens the exit of the stage, if the last room waits for that.</summary>
    private static void OpenExit()
    {
        if (GameLogic.Self is not { IsThronesGame: true } hero)
            return;
        hero.IsThronesGame = false;
        var isRealm = GameLogic.Hold.BattleData.Station == ClientLogic.GameCommon.STATION_TYPE.SECRET;
        var exitRow = isRealm ? Tuning.RealmExitGoods : Tuning.ExitGoods;
        Map.CreateDropGood(LocalModelManager.Instance.Config_config.GetValue<int>(exitRow));
    }

    private void DropOne(BattleDropData drop) => Map.CreateFood("Game/Food/" + GetFoodName(drop), food =>
    {
        var transform = food.Transform;
        transform.SetParent(mapGoodsDrop?.Transform);
        transform.Position = dropCenter with { Y = 0 };
        transform.LocalScale = new(sizeScales[GetSizeIndex(drop.childtype)]);
        if (drop.childtype is >= FoodOneType.eExp01 and <= FoodOneType.eExp03)
            transform.LocalRotation = Quaternion.Identity;
        if (food.GetComponent<FoodBase>() is not { } pickup)
            return;
        if (drop.type is FoodType.eGold or FoodType.eExp)
            pickup.SetKind((int)drop.childtype);
        pickup.Init(drop.data);
        pickup.SetEndPosition(dropCenter, GetRandomEndPosition(drop));
    });

    private void EndDrop()
    {
        isDropping = false;
        callback?.Invoke();
        OpenExit();
    }
}
