using System.Collections.Frozen;
using Game.Battle;
using Game.Save;
using Game.Ui;

namespace Game.Services;

/// <summary>
/// Teaches new players. In the first rooms of their first battle they are told what to do. Later each new feature has a guide, in which
/// a ring points at one button after another.
/// </summary>
public sealed partial class GuideManager
{
    /// <summary>The stage of the tutorial.</summary>
    public const int FirstStageID = 1000;

    /// <summary>Texts of the first battle: how to shoot, and what to do with the first book.</summary>
    public const int ShootingText = 2, BookText = 7;

    /// <summary>Values of GetBattleGuideAgain: the player is to be led from the tribe to his second battle, or has gone there.</summary>
    public const int IsLedToBattle = 1, HasFoughtAgain = 2;

    /// <summary>How many rooms of the first battle have a text.</summary>
    private const int RoomsWithText = 3;

    /// <summary>Monsters begin to attack after this room.</summary>
    private const int LastSafeRoom = 2;

    /// <summary>
    /// Seconds after which a text closes by itself. The text about the book stays longer, since the player has to touch the book first.
    /// </summary>
    private const float ReadingSeconds = 5, BookReadingSeconds = 60;

    private SceneObject? doorSigns;
    private GuideOneCtrl? ring;
    private Sequence? talkDelay;
    private int guideStep;

    /// <summary>The text that introduces each building as soon as it can be built.</summary>
    private static readonly FrozenDictionary<int, int> introductions =
        new Dictionary<int, int>
        {
            [Building.Lookout] = 57,
            [Building.HuntingGround] = 37,
            [Building.PetHouse] = 45,
            [Building.TalentAltar] = 35,
            [Building.Forge] = 43,
            [Building.HeroTower] = 41,
            [Building.Workshop] = 51,
            [Building.Realm] = 48,
            [Building.SeasonSquare] = 54,
        }.ToFrozenDictionary();

    public GuideUIBase mCard { get; } = new GuideCard();

    public GuideUIBase mEquip { get; } = new GuideEquip();

    public GuideUIBase mBaby { get; } = new GuideBaby();

    public GuideUIBase mWord { get; } = new GuideWord();

    public GuideUIBase mTribe { get; } = new GuideTribe();

    /// <summary>The text that was shown last.</summary>
    public int TipsIndex
    {
        get => Save.GetTipsIndex();
        set => Save.SetTipsIndex(value);
    }

    /// <summary>Whether the chief speaks, or is just about to.</summary>
    public bool IsChiefSpeaking => talkDelay is { IsAlive: true } || WindowUI.IsWindowOpened(WindowID.WindowID_GuideChat);

    private static LocalSave Save => LocalSave.Instance;

    private GuideOneCtrl Ring
    {
        get
        {
            if (!ring.Exists())
                ring = LoadGuide();
            return ring;
        }
    }

    private GuideUIBase[] AllGuides => [mCard, mEquip, mBaby, mWord, mTribe];

    /// <summary>Whether the player still has to learn how to fight.</summary>
    public bool GetNeedGuide() => Save.CustomData[PlayerSlot.BattleLesson] == 0;

    /// <summary>Whether the first monsters attack already.</summary>
    public bool GetFlowerAttack() => !GetNeedGuide() || GameLogic.Release.Mode.GetCurrentRoomID() > LastSafeRoom;

    /// <summary>Prepares all guides for a player who has logged in.</summary>
    public void Init()
    {
        foreach (var guide in AllGuides)
            guide.Init();
    }

    public void DeInit()
    {
        RemoveLastGuide();
        HideRing();
    }

    /// <summary>Takes the ring away, so that the next guide can begin.</summary>
    public void HideRing()
    {
        if (ring.Exists())
            ring.Show(false);
        WindowUI.CloseWindow(WindowID.WindowID_Guide);
    }

    /// <summary>Shows the text of a room that the hero enters, if this is the player's first battle.</summary>
    public void GuideBattleNext(int roomID)
    {
        RemoveLastGuide();
        if (!GetNeedGuide())
            return;
        guideStep = roomID + 1;
        Debug.LogFormat("GuideBattleNext guideStep:{0}", guideStep);
        if (roomID < RoomsWithText)
            ShowGuideChat(guideStep, canTapToClose: false, openDelaySeconds: 0, ReadingSeconds);
    }

    /// <summary>Tells a new player that the gate only opens when he has touched the book.</summary>
    public void ExplainBook()
    {
        if (GetNeedGuide() && TipsIndex is ShootingText or BookText)
            ShowGuideChat(BookText, canTapToClose: false, openDelaySeconds: 0, BookReadingSeconds);
    }

    /// <summary>How many rooms of the first battle the player has entered.</summary>
    public int GetBattleGuideStep() => guideStep;

    public void RsetGuideBattle() => guideStep = 0;

    /// <summary>Notes that the player knows how to fight.</summary>
    public void SaveBattleGuide()
    {
        Save.SetPlayerPrefsBool("guide_battle", $"{Save.GetServerUserID()}", true);
        Save.SaveExtra.SetGuideBattleProcess(1);
        Save.SetCustomData(PlayerSlot.BattleLesson, 1);
    }

    /// <summary>Ends all teaching, for a player who knows the game.</summary>
    public void SkipGuides()
    {
        if (GetNeedGuide())
            SaveBattleGuide();
        mWord.End();
        WindowUI.CloseWindow(WindowID.WindowID_GuideChat);
    }

    /// <summary>Opens the window in which the chief of the tribe speaks to the player.</summary>
    /// <param name="textNumber">The number of the text.</param>
    /// <param name="canTapToClose">Whether the player can close it by a tap.</param>
    /// <param name="openDelaySeconds">Seconds until it opens.</param>
    /// <param name="closeAfterSeconds">Seconds after which it closes by itself.</param>
    public void ShowGuideChat(int textNumber, bool canTapToClose, float openDelaySeconds, float closeAfterSeconds)
    {
        if (openDelaySeconds > 0)
            WindowUI.ShowMask(true);
        talkDelay = Tweens.New().InRealTime().Wait(openDelaySeconds).Call(() =>
        {
            if (openDelaySeconds > 0)
                WindowUI.ShowMask(false);
            WindowUI.CloseWindow(WindowID.WindowID_GuideChat);
            WindowUI.ShowWindow(WindowID.WindowID_GuideChat,
                new GuideChatProxy(new() { tips_index = textNumber, show_click = canTapToClose, delay_time = closeAfterSeconds }));
        });
    }

    /// <summary>Introduces a building that is not built yet.</summary>
    public void ShowGuideTips(int buildType)
    {
        if (introductions.TryGetValue(buildType, out var textNumber) && Save.GetBuildData(buildType).Level <= 0)
            ShowGuideChat(textNumber, canTapToClose: true, openDelaySeconds: 0, ReadingSeconds);
    }

    /// <summary>Points at the button that leads into the first battle.</summary>
    public void TryGuideWord()
    {
        mWord.SetGuiding();
        mWord.TryGoNext(index: 0);
    }

    /// <summary>Points at the button that leads into battle once more, when the player has learned a talent.</summary>
    public void TryGuideWordAgain()
    {
        if (Save.GetBattleGuideAgain() == IsLedToBattle && !mCard.GetCanStartGuide() && !WindowUI.IsWindowOpened(WindowID.WindowID_FirstChargeNew))
            TryGuideWord();
    }

    /// <summary>Puts signs at the open doors of a room.</summary>
    public void LoadGuideObj()
    {
        RemoveLastGuide();
        doorSigns = Singletons.Get<Templates>().TryMake("Game/Map/Guide/GuideArrow");
        if (doorSigns is not null)
            GameLogic.Release.Mode.RoomGenerate?.AddGuildToMap(doorSigns);
    }

    public void RemoveLastGuide()
    {
        if (doorSigns.Exists())
            doorSigns.Destroy();
        doorSigns = null;
    }

    private static GuideOneCtrl LoadGuide()
    {
        var guide = Singletons.Get<Templates>().Make("UIPanel/GuideUI/guide");
        GameTools.SetParentNormal(guide.Transform, GameNode.m_FrontMask);
        return guide.GetComponent<GuideOneCtrl>()!;
    }
}
