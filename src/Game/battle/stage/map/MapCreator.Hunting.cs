using System.Numerics;
using Game.App;
using Game.Save;

namespace Game.Battle;

// The race against a rival, who hunts beside the hero in one room or in several.
public sealed partial class MapCreator
{
    private const string HuntingKey = "hunting", KillsKey = "OnKillTarget";

    /// <summary>The values of <see cref="SeasonRoomType"/> for a race through one room or through many.</summary>
    public const int OneRoom = 1, ManyRooms = 2;

    /// <summary>The values of <see cref="HuntingType"/> for the two kinds of races.</summary>
    public const int FriendlyRace = 1, KnockoutRace = 2;

    /// <summary>How a race ended.</summary>
    private const int Won = 1, Lost = 2;

    /// <summary>What the display of the race is told: to hide, that somebody has killed a monster, or that the race begins.</summary>
    private const int HideKills = 0, CountKill = 1, BeginRace = 2;

    private int seasonRoomType, huntingType, huntingRoomID;
    private bool canOpenDoors = true, isRaceDecided;
    private EntityPartBodyBase? rivalBody;

    /// <summary>0 for no race, else <see cref="OneRoom"/> or <see cref="ManyRooms"/>.</summary>
    public int SeasonRoomType => seasonRoomType;

    /// <summary>0 for no race, else <see cref="FriendlyRace"/> or <see cref="KnockoutRace"/>.</summary>
    public int HuntingType => huntingType;

    /// <summary>The row of the rival.</summary>
    public int HuntingRoomID => huntingRoomID;

    private static LocalSave Save => LocalSave.Instance;

    private static int LastHuntingRoom => Save.RunData.HuntingRoomIndex;

    /// <summary>Whether the race of this room is over.</summary>
    public bool IsRaceDecided => isRaceDecided;

    public EntityPartBodyBase? GetSkywalker() => rivalBody;

    public void StartHunting()
    {
        if (!isContinue2)
        {
            Save.SetPlayerPrefs(HuntingKey, "enter", 0);
            Save.SetPlayerPrefs(HuntingKey, "success", 0);
        }

        CheckSeasonRoom();
        ResetKillCount("OnKill");
        ResetKillCount("OnHeroKill");
        SendKillDisplay(HideKills);
    }

    /// <summary>Goes on with a race over several rooms or of an interrupted room. Otherwise a new race may be drawn.</summary>
    public void CheckSeasonRoom()
    {
        var isFirstRoom = roomid == 0 && !isContinue;
        if (!isFirstRoom)
        {
            huntingType = Save.GetPlayerPrefs("HuntingType", "Type");
            seasonRoomType = Save.GetPlayerPrefs("SeasonRoom", "Type");
            huntingRoomID = Save.GetPlayerPrefs("HuntingRoomID", "ID");
            ReadSeasonSkill();
        }

        var mayHaveOwnRace = roomid != 0 && SeasonRoomType != ManyRooms && !isContinue2;
        if (isFirstRoom || mayHaveOwnRace)
        {
            seasonRoomType = GetSeasonRoomType();
            huntingRoomID = levelMain?.HuntingRoomID ?? huntingRoomID;
        }

        if (isFirstRoom)
            GetSeasonSkillType();
        Save.SetPlayerPrefs("SeasonRoom", "Type", SeasonRoomType);
        Save.SetPlayerPrefs("HuntingRoomID", "ID", HuntingRoomID);
    }

    public int GetSeasonRoomType()
    {
        var type = GetHuntionType();
        if (type < 1)
            return type;
        return roomid == 0 ? ManyRooms : OneRoom;
    }

    /// <summary>Draws whether there is a race, and returns its kind; 0 for none. In the first room the server decides instead.</summary>
    public int GetHuntionType()
    {
        huntingType = 0;
        if (levelMain?.HuntingType is not [var kind, ..])
            return 0;
        var isDrawn = GameRandom.Range(0, 100) < kind.IntValue;
        var isRace = roomid == 0 ? LastHuntingRoom > 0 : isDrawn;
        if (!isRace)
            return 0;
        huntingType = kind.KeyInt;
        Save.SetPlayerPrefs("HuntingType", "Type", huntingType);
        return huntingType;
    }

    /// <summary>Starts a race over several rooms when the server has told where it ends.</summary>
    public void UpdateHuntingRoomIndex()
    {
        if (roomid != 0 || LastHuntingRoom < 1 || levelMain?.HuntingType is not [var kind, ..])
            return;
        seasonRoomType = ManyRooms;
        huntingType = kind.KeyInt;
        Save.SetPlayerPrefs("SeasonRoom", "Type", SeasonRoomType);
        Save.SetPlayerPrefs("HuntingType", "Type", HuntingType);
        CreateHunting();
    }

    public bool IsHuntingRoom()
    {
        var hasRace = Battle.isEnterSourceMain() && SeasonRoomType >= 1 && HuntingType >= 1 && HuntingRoomID >= 1;
        if (!hasRace || mTransfer?.isHunting == true)
            return false;
        return !IsLeaderRoom() && !IsBossRoom() && !IsSpecialRoom() && (LastHuntingRoom < 1 || roomid <= LastHuntingRoom);
    }

    public void SetHuntingOpen(bool canOpen) => canOpenDoors = canOpen;

    /// <summary>Whether the doors may open, because no race is on or the rival has left.</summary>
    public bool CanHuntingOpen() => canOpenDoors || !IsHuntingRoom();

    /// <summary>Whether an interrupted battle goes on in a room whose race is decided.</summary>
    public bool IsContinueHunting() => isContinue2 && Save.GetPlayerPrefs(HuntingKey, "success") > 0;

    public void ContinueHunting()
    {
        var result = Save.GetPlayerPrefs(HuntingKey, "success");
        if (result is not (Won or Lost))
            return;
        CreateSkywalker();
        ShowSeasonModel(start: false, success: result == Won, RaceSign);
    }

    /// <summary>Lets the rival come, and then the monsters.</summary>
    public void CreateHunting()
    {
        var isIntroduced = SeasonRoomType == OneRoom || (SeasonRoomType == ManyRooms && roomid == 0);
        if (isIntroduced || IsTimeRoom())
            PlayRanEffect(SignEffect);
        var pauseSeconds = isIntroduced ? 2 : 0.2f;
        var steps = SequencePool.Get().Wait(1);
        if (isIntroduced)
            steps.Call(() => ShowSeasonModel(start: true, success: false, RaceSign));
        steps.Wait(pauseSeconds).Call(CreateRival);
        if (isIntroduced)
            steps.Wait(3.5f).Call(static () => SendKillDisplay(BeginRace));
        steps.Wait(pauseSeconds).Call(() =>
        {
            SendKillDisplay(CountKill);
            CreateRanMonster();
        });
    }

    /// <summary>Decides the race when the room is won. The hero wins unless the rival has killed more.</summary>
    /// <param name="isEnd">Whether a race over several rooms ends here.</param>
    public void ClearHuntingRoom(bool isEnd)
    {
        var isOver = SeasonRoomType == OneRoom || (SeasonRoomType == ManyRooms && isEnd);
        // The race is decided only once, even if another monster dies later.
        if (isRaceDecided || !isOver || !IsHuntingRoom())
            return;
        isRaceDecided = true;
        var isWon = Save.GetPlayerPrefs(KillsKey, "OnHeroKill") >= Save.GetPlayerPrefs(KillsKey, "OnKill");
        if (!isWon && HuntingType == KnockoutRace)
        {
            Battle.Lose("淘汰赛落败");
            SetDrop(false);
        }

        if (levelMain is not null)
            Save.base_lg.Game_GameHuntingType(levelMain.ID, isWon);
        Save.SetPlayerPrefs(HuntingKey, "success", isWon ? Won : Lost);
        SendKillDisplay(CountKill);
        // If the room was won before the rival came, he comes now, because the doors wait until he has left.
        if (!rivalBody.Exists())
            CreateRival();
        ShowSeasonModel(start: false, success: isWon, RaceSign);
    }

    /// <summary>
    /// A free cell near the rival for the prize. The hero must be able to reach it, because the doors wait until he has taken it.
    /// </summary>
    public RoomCell GetPrizeCell(Vector3 rivalPosition) =>
        GetNearestEmpty(GetRoomXYInside(rivalPosition
            + new Vector3(GameRandom.Range(-3f, 3f), 0, GameRandom.Range(-3f, 3f))));

    public void CreateSkywalker()
    {
        if (GameLogic.Self is not { } hero)
            return;
        Tables.Level_monsterMain.UpdateSkywalkerMonsterNum(ranMonsterData, HuntingRoomID);
        var position = hero.position + new Vector3(GameRandom.Range(-2f, 2f), 0, GameRandom.Range(-2f, 2f));
        hero.CreatePartBody(Tables.Level_monsterMain.GetSkywalkerID(HuntingRoomID), position, time: 0, skillLevel: 1, rival =>
        {
            rivalBody = rival;
            rival.SetSkywalker(true);
            var attack = GameLogic.GetHeroBeforehit(hitRatio: 1, checkWeapon: true);
            rival.m_EntityData?.ExcuteAttributes($"Attack + {attack}");
            Debug.LogFormat("Skywalker Attack:{0}", attack);
        });
    }

    /// <summary>
    /// Sets the number of kills at the start of a room. If the room is fought again after an interruption, its kills must not
    /// count twice.
    /// </summary>
    private void ResetKillCount(string killer)
    {
        var previousKey = $"{killer}BeforeRoom";
        if (SeasonRoomType == OneRoom)
            Save.SetPlayerPrefs(KillsKey, killer, 0);
        else if (isContinue2 && !WasWon)
            Save.SetPlayerPrefs(KillsKey, killer, Save.GetPlayerPrefs(KillsKey, previousKey));
        else
            Save.SetPlayerPrefs(KillsKey, previousKey, Save.GetPlayerPrefs(KillsKey, killer));
    }

    private void CreateRival()
    {
        CreateSkywalker();
        DestoryRanEffect();
    }

    private static void SendKillDisplay(int state) => Notice.Send(NotifyConst.On_Hunting_KillTarget_OnCall, state);
}
