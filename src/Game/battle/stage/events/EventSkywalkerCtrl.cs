using Game.Save;
using Game.Services;
using Game.Ui;
using Qel.Util;

namespace Game.Battle;

/// <summary>The result of a race: touching it gives a prize, or changes the hero's full health. Then the doors open.</summary>
public sealed class EventSkywalkerCtrl : Component, IContacts
{
    private const int TakeEffect = 6000002;
    private const int AppearEffect = 6000001;
    private const float SecondsUntilReady = 1;

    private readonly SequencePool steps = new();
    private Collider? sphere;
    private bool isReady, isTaken, isInside;

    /// <summary>By how many per cent the full health changes; 0 for no change.</summary>
    public int HPMaxPercent { get; set; } = 20;

    /// <summary>Whether the full health grows; if not, it shrinks.</summary>
    public bool IsAdd { get; set; } = true;

    /// <summary>The prize; 0 for none.</summary>
    public int EquipID { get; set; }

    private static LocalSave Save => LocalSave.Instance;

    private static MapCreator Map => GameLogic.Release.MapCreatorCtrl;

    protected override void OnEnable()
    {
        sphere = SceneObject.GetComponent<SphereCollider>();
        sphere?.Enabled = true;
        isReady = false;
        isTaken = false;
        isInside = false;
        // It is put in its place after this.
        steps.Get().InRealTime().Call(() => GameLogic.PlayEffect(AppearEffect, Transform.Position)).Wait(SecondsUntilReady).Call(() =>
        {
            isReady = true;
            // The hero may already stand here.
            if (isInside)
                Take();
        });
    }

    protected override void OnDisable() => steps.Clear();

    void IContacts.OnContactEnter(Collider ownBody, Collider other)
    {
        if (!GameLogic.Release.Entity.IsSelfObject(other.SceneObject))
            return;
        isInside = true;
        Take();
    }

    void IContacts.OnContactExit(Collider ownBody, Collider other)
    {
        if (GameLogic.Release.Entity.IsSelfObject(other.SceneObject))
            isInside = false;
    }

    private void Take()
    {
        if (!isReady || isTaken || GameLogic.Self is not { } hero)
            return;
        isTaken = true;
        SceneObject.SetActive(false);
        if (EquipID != 0)
            ShowPrize();
        else if (HPMaxPercent != 0)
            ChangeLife(hero);
        OpenDoor();
    }

    private void ShowPrize()
    {
        const string SpaceForPicture = "\n\n\n\n";
        var isFriendly = Map.HuntingType == MapCreator.FriendlyRace;
        var prizeID = Save.RunData.HuntingRewardItemID >= 1 ? Save.RunData.HuntingRewardItemID : EquipID;
        var name = prizeID > 0
            ? new LocalSave.EquipOne { EquipID = prizeID }.NameOnlyString
            : GameTexts.Text(isFriendly ? "友谊赛宝箱" : "淘汰赛宝箱");
        var text = GameTexts.Text("你赢得了追猎比赛胜利，获得以下奖励") + SpaceForPicture + name;
        var picture = isFriendly ? "YouYiBaoXiang" : "TaoTaiBaoXiang";
        WindowUI.ShowPopWindowOneUI(GameTexts.Text("追猎比赛奖励"), text,
            GameTexts.Text("确定"), showCloseButton: false, static () => { }, picture);
    }

    /// <summary>Changes the hero's full health. A higher one does not heal him.</summary>
    private void ChangeLife(EntityHero hero)
    {
        hero.PlayEffect(TakeEffect);
        var data = hero.m_EntityData;
        var amount = data.MaxHP * HPMaxPercent / 100;
        var oldHp = data.CurrentHP;
        data.ExcuteAttributes($"HPMaxAbs {(IsAdd ? '+' : '-')} {amount}");
        if (!IsAdd)
            return;
        data.CurrentHP = oldHp;
        Save.BattleIn?.UpdateHP(oldHp);
        hero.m_HPSlider?.UpdateHP();
    }

    private static void OpenDoor()
    {
        if (GameLogic.Release.Mode.RoomGenerate is not { } rooms)
            return;
        var goesOnWithoutEvent = Map.IsContinueHunting() && Map.mRoomChildID == -1;
        // The doors stay shut as long as the run has a result of the race.
        Save.SetPlayerPrefs("hunting", "success", 0);
        if (goesOnWithoutEvent)
            rooms.OpenDoor();
        else
            rooms.TryOpenDoor();
        Save.SetPlayerPrefs("hunting", "enter", 1);
    }
}
