using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>
/// Lets the things that one monster drops fly out one after the other, each to a free place near by. The exit of the stage waits until
/// equipment has landed.
/// </summary>
public sealed class DeadGoodCtrl
{
    private const int UsualPause = 3, EquipPause = 20; // frames between two things
    private const float Scatter = 0.6f, EquipScatter = 0.15f;
    private const int NeatEquips = 3;

    private static readonly float[] sizes = [1, 1.2f, 1.45f];

    private readonly Action<float> onUpdate;
    private Action? callback;
    private bool isStart;
    private int currentFrame, currentindex, currentindexEquip;
    private List<BattleDropData> goodslist = [];
    private List<RoomCell> goldslist = [];
    private SceneObject? mapGoodsDrop;
    private Vector3 pos;
    private int frameTime = UsualPause;

    public DeadGoodCtrl() => onUpdate = OnUpdate;

    private static MapCreator Map => GameLogic.Release.MapCreatorCtrl;

    public void Init() => Updater.AddUpdate(nameof(DeadGoodCtrl), onUpdate);

    public void DeInit()
    {
        isStart = false;
        Updater.RemoveUpdate(nameof(DeadGoodCtrl), onUpdate);
        // Also when the hero leaves before all has landed: else the way out of the stage would wait for ever.
        if (frameTime == EquipPause && GameLogic.Self is { } hero)
            hero.IsDropGoodIng = false;
    }

    public void StartDrop(Vector3 pos, List<BattleDropData> goodslist, int radius, SceneObject? mapGoodsDrop, Action? callback)
    {
        this.pos = pos;
        this.goodslist = goodslist;
        this.mapGoodsDrop = mapGoodsDrop;
        this.callback = callback;
        for (var i = goodslist.Count - 1; i > 0; i--)
        {
            var other = GameRandom.Range(0, i + 1);
            (goodslist[i], goodslist[other]) = (goodslist[other], goodslist[i]);
        }

        if (goodslist.Count == 0)
        {
            if (GameLogic.Self is { IsDropGoodIng: false })
                OpenExit();
            callback?.Invoke();
            return;
        }

        goldslist = Map.GetNearEmptyList(pos, out _, radius, 1);
        if (goodslist.Exists(static drop => drop.type == FoodType.eEquip))
        {
            frameTime = EquipPause;
            if (GameLogic.Self is { } hero)
                hero.IsDropGoodIng = true;
        }

        isStart = true;
    }

    public void OnUpdate(float delta)
    {
        if (!isStart || currentFrame++ % frameTime != 0)
            return;
        if (currentindex < goodslist.Count)
            Drop(goodslist[currentindex++]);
        else
            End();
    }

    /// <summary>Where a thing lands: equipment in order on the nearest free cells, all else on any of them.</summary>
    public Vector3 GetRandomEndPosition(BattleDropData drop)
    {
        if (goldslist.Count == 0)
            return pos with { Y = 0 };
        var equip = drop.type == FoodType.eEquip;
        currentindexEquip %= goldslist.Count;
        var cell = goldslist[equip ? currentindexEquip : GameRandom.Range(0, goldslist.Count)];
        var scatter = equip && currentindexEquip < NeatEquips ? EquipScatter : Scatter;
        var position = Map.GetWorldPosition(cell) with { Y = 0 };
        position.Z += GameRandom.Range(-scatter, scatter);
        if (equip)
            currentindexEquip++;
        else
            position.X += GameRandom.Range(-scatter, scatter);
        return position + Inwards(cell);
    }

    /// <summary>Beside a wall a thing lies a little further in.</summary>
    private static Vector3 Inwards(RoomCell cell) => new(
        cell.x == 0 ? 0.15f : cell.x == Map.width - 1 ? -0.15f : 0,
        0,
        cell.y == 0 ? -0.2f : cell.y == Map.height - 1 ? 0.2f : 0);

    private static string FoodName(BattleDropData drop) => drop.type switch
    {
        FoodType.eHP or FoodType.eGold or FoodType.eExp => $"{(int)drop.childtype - SizeOf(drop.childtype)}",
        FoodType.eEquip => "1010101",
        FoodType.eSkill => "skill_item",
        _ => "",
    };

    /// <summary>The pickups of a reward come in threes, small, middle and large, of one shape.</summary>
    private static int SizeOf(FoodOneType kind) =>
        kind is >= FoodOneType.eShiBi01 and < FoodOneType.eFineFood_01 ? (kind - FoodOneType.eShiBi01) % sizes.Length : 0;

    /// <summary>Opens the way out, if the last room waits for it.</summary>
    private static void OpenExit()
    {
        if (GameLogic.Self is not { IsThronesGame: true } hero)
            return;
        hero.IsThronesGame = false;
        Map.CreateDropGood(LocalModelManager.Instance.Config_config.GetValue<int>(GameLogic.Hold.BattleData.Station == ClientLogic.GameCommon.STATION_TYPE.SECRET
            ? Tuning.RealmWayOut
            : Tuning.WayOut));
    }

    private void Drop(BattleDropData drop) => Map.CreateFood("Game/Food/" + FoodName(drop), food =>
    {
        var transform = food.Transform;
        transform.SetParent(mapGoodsDrop?.Transform);
        transform.Position = pos with { Y = 0 };
        transform.LocalScale = new(sizes[SizeOf(drop.childtype)]);
        if (drop.childtype is >= FoodOneType.eExp01 and <= FoodOneType.eExp03)
            transform.LocalRotation = Quaternion.Identity;
        if (food.GetComponent<FoodBase>() is not { } pickup)
            return;
        if (drop.type is FoodType.eGold or FoodType.eExp)
            pickup.SetKind((int)drop.childtype);
        pickup.Init(drop.data);
        pickup.SetEndPosition(pos, GetRandomEndPosition(drop));
    });

    private void End()
    {
        isStart = false;
        callback?.Invoke();
        OpenExit();
    }
}
