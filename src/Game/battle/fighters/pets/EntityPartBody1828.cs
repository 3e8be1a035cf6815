using System.Numerics;
using Game.App;
using Game.Core;
using Game.Save;

namespace Game.Battle;

/// <summary>The guide of a hunt. It counts its kills, and after the hunt it waits for the hero with the reward.</summary>
public class EntityPartBody1828 : EntityPartBodyBase, IUpdate
{
    private const int FarewellEffect = 10008521;
    private const float ReachDistance = 2;
    private const float SecondsToReward = 2;

    // What the guide leaves: after a won hunt through one room, through many, and after a lost one
    private const int OneRoomPrize = 9006;
    private const int FriendlyPrize = 9025;
    private const int KnockoutPrize = 9026;
    private const int OneRoomConsolation = 9011;
    private const int ManyRoomsConsolation = 9012;

    private int killCount;
    private bool canDrop;
    private bool isSuccess;

    /// <summary>The sign over the guide that calls the player.</summary>
    public SceneObject? guideArrow { get; set; }

    private static LocalSave Save => LocalSave.Instance;

    private static MapCreator Map => GameLogic.Release.MapCreatorCtrl!;

    protected override void Awake()
    {
        base.Awake();
        if (guideArrow is null)
        {
            guideArrow = new("Bubble");
            guideArrow.Transform.SetParent(Transform);
            guideArrow.Transform.LocalPosition = new(0, 1.2f, 0);
            guideArrow.SetActive(false);
            guideArrow.AddComponent<GoodsEventEmojiCtrl>();
        }

        guideArrow.SetActiveSelf(canDrop);
    }

    public override void OnInit()
    {
        base.OnInit();
        canDrop = false;
        killCount = Save.GetPlayerPrefs("OnKillTarget", "OnKill");
    }

    public override void StartInit()
    {
        base.StartInit();
        OnRaceKill += OnRaceKilled;
    }

    public override void OnDeInit()
    {
        base.OnDeInit();
        OnRaceKill -= OnRaceKilled;
    }

    public override void PlayRemoveEffect() => GameLogic.PlayEffect(FarewellEffect, position);

    /// <summary>Ends the hunt: the guide calls the hero.</summary>
    public void SetDrop(bool success)
    {
        canDrop = true;
        isSuccess = success;
        Notice.Send(NotifyConst.On_Hunting_KillTarget_OnCall, body: 0); // nobody counts any more
        guideArrow.SetActiveSelf(true);
        guideArrow?.GetComponent<GoodsEventEmojiCtrl>()?.Near();
    }

    public void Update()
    {
        if (!canDrop || GameLogic.Self is not { } hero || !hero.Exists() || Vector3.Distance(hero.position, position) >= ReachDistance)
            return;
        canDrop = false;
        guideArrow.SetActiveSelf(false);
        var isRunOver = GetRewardID() == 0;
        Map.SetHuntingOpen(!isRunOver);
        Map.ShowSeasonModel(start: false, isSuccess, MapCreator.FarewellSign);
        After(SecondsToReward, GiveReward).InRealTime();
    }

    private void OnRaceKilled(EntityBase? target)
    {
        if (target is null || target == this)
            return;
        killCount++;
        Debug.LogFormat("killCount:{0}", killCount);
        Save.SetPlayerPrefs("OnKillTarget", "OnKill", killCount);
        Notice.Send(NotifyConst.On_Hunting_KillTarget_OnCall, body: 1);
    }

    private void GiveReward()
    {
        DropGoods();
        ChangeHPMust(this, -m_EntityData.CurrentHP * 2);
    }

    private void DropGoods()
    {
        var rewardId = GetRewardID();
        var room = GameLogic.Release.Mode!.RoomGenerate!;
        if (rewardId == 0)
        {
            room.ShowGameOver(delay: 1);
            return;
        }

        var continuesHunt = Map.isContinue2 && Save.GetPlayerPrefs("hunting", "enter") == 1;
        Save.SetPlayerPrefs("hunting", "enter", 0);
        if (continuesHunt)
        {
            Save.SetPlayerPrefs("hunting", "success", 0);
            room.TryOpenDoor();
            return;
        }

        var cell = Map.GetPrizeCell(position);
        Map.CreateOneGoods(rewardId, cell.x, cell.y, isWorld: true, doorIndex: -1);
    }

    /// <summary>The good that the guide leaves; 0 when a lost hunt brings nothing.</summary>
    private int GetRewardID()
    {
        var isFriendly = Map.HuntingType == MapCreator.FriendlyRace;
        var hasManyRooms = Map.SeasonRoomType == MapCreator.ManyRooms;
        if (!isSuccess && !isFriendly)
            return 0;
        if (!isSuccess)
            return hasManyRooms ? ManyRoomsConsolation : OneRoomConsolation;
        if (!hasManyRooms)
            return OneRoomPrize;
        return isFriendly ? FriendlyPrize : KnockoutPrize;
    }
}
