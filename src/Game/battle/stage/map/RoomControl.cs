/*
 * Drives the looks of a room's doors, signs and decorations, while the base class switches the
 * door colliders. OnAwake looks up the gates and signs, and OnInit then sets them for the room it
 * is given. Since the object is used again, OnInit also has to undo what the last room left: it
 * closes the doors, picks the sign and swaps the decoration. Clearing things and pickups is passed
 * on to the map creator.
 */
using ClientLogic.GameCommon;
using Game.Save;
using static Game.Battle.RoomGenerateBase;

namespace Game.Battle;

/// <summary>The room of a battle. It has three doors, and above the middle one a sign that tells whether a boss comes next.</summary>
public sealed class RoomControl : RoomControlBase
{
    /// <summary>The style of rooms that show a floor in the middle if there is no water.</summary>
    private const int WaterStyle = 3;

    /// <summary>How visible the sign over the gate is while the gate is closed.</summary>
    private const float ClosedAlpha = 0.25f;

    /// <summary>
    /// Keyed by template path and kept between rooms, so a decoration is made once and afterwards
    /// only switched on and off.
    /// </summary>
    private readonly Dictionary<string, SceneObject> decorations = [];
    private RoomGateCtrl? gateCtrl;
    private RoomGateCtrl? leftGateCtrl;
    private RoomGateCtrl? rightGateCtrl;
    private SceneObject? numberSign;
    private SceneObject? bossSign;

    public Room? room { get; private set; }

    public Room? nextRoom { get; private set; }

    /// <summary>
    /// OpenDoor calls this after switching the colliders, so only the looks change here.
    /// </summary>
    public override void OnOpenDoor(bool open)
    {
        m_bOpenDoor = open;
        gateCtrl?.OpenDoor(open);
        // The search includes inactive objects because the number sign may be hidden, as it is
        // before a boss room.
        numberSign?.GetComponentInChildren<Engine.Models.Figure>(alsoInactive: true)?.Alpha = open ? 1 : ClosedAlpha;
    }

    protected override void OnOpenLeftDoor(bool open) => leftGateCtrl?.OpenDoor(open);

    protected override void OnOpenRightDoor(bool open) => rightGateCtrl?.OpenDoor(open);

    protected override void OnAwake()
    {
        // RoomFrame builds nodes with these names in its own Awake, and they must exist by now.
        numberSign = SceneObject.Find("WallUp/Layer/Map_LayerIcon");
        bossSign = SceneObject.Find("WallUp/Layer/BossParent");
        gateCtrl = FindGate("gate");
        if (gateCtrl is null)
            Debug.LogWarning($"RoomGateCtrl gate is null:{SceneObject.Name}");
        leftGateCtrl = FindGate("gateleft");
        rightGateCtrl = FindGate("gateright");
    }

    protected override void OnInit(object? data)
    {
        OpenDoor(false);
        // With any other data, both rooms keep their values from the last call.
        if (data is Mode_LevelData level)
        {
            room = level.room;
            nextRoom = level.nextroom;
        }

        SceneObject.GetComponent<Engine.Models.Room>()?.Number = room?.RoomID ?? 0;

        if (room is not null)
            GameLogic.Hold.Guide.GuideBattleNext(room.RoomID);
        bossSign?.SetActive(nextRoom?.IsBossRoom == true);
        // Room 0 shows no number. Without a room the test compares null with 0, which differ, so
        // the number shows.
        numberSign?.SetActive(nextRoom?.IsBossRoom != true && room?.RoomID != 0);
        if (room is not null && LocalModelManager.Instance.Stage_Level_stagechapter.GetStyleID() == WaterStyle)
            SceneObject.Find("WallUp/nowater")?.SetActive(!GameLogic.Release.MapCreatorCtrl.GetStage3MiddleWater());
        ShowDecoration();
    }

    protected override void OnLayerShow(bool show)
    {
        numberSign?.SetActive(show);
        bossSign?.SetActive(false);
    }

    protected override void OnSetText(string text) => SetLayer(text);

    protected override void OnClearGoods() => GameLogic.Release.MapCreatorCtrl.ClearCurrentyGoods();

    protected override void OnClearGoodsDrop() => GameLogic.Release.MapCreatorCtrl.ClearCurrentyFoods();

    protected override SceneObject? OnGetGoodsDropParent() => GoodsDropParent;

    private RoomGateCtrl? FindGate(string name) => SceneObject.Find($"WallUp/{name}")?.GetOrAddComponent<RoomGateCtrl>();

    private static string? DecorationName()
    {
        // The elite station is tested first, so it wins over a running season.
        if (GameLogic.Hold.BattleData.Station == STATION_TYPE.ELITE)
            return "YingXiongzhilu";
        return LocalSave.Instance.IsSeaSonModel() ? "Saiji" : null;
    }

    /// <summary>Shows the decorations that hero mode and seasons add to a room.</summary>
    private void ShowDecoration()
    {
        foreach (var earlierDecoration in decorations.Values)
            earlierDecoration.SetActive(false);
        if (room is null || DecorationName() is not { } name)
            return;
        // In a season, ResourcesID 3 gives "Game/Map/Map103/Saiji0103".
        var path = $"Game/Map/Map10{room.ResourcesID}/{name}010{room.ResourcesID}";
        if (!decorations.TryGetValue(path, out var decoration))
        {
            decoration = Singletons.Get<Templates>().TryMake(path, SceneObject);
            if (decoration is null)
            {
                Debug.LogWarning(path + " is null");
                // A failure is not stored, so the next OnInit with this path tries again.
                return;
            }

            decorations[path] = decoration;
        }

        decoration.SetActive(true);
    }
}
