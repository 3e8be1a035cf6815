using Game.App;
using Game.Save;

namespace Game.Battle;

// The race: a rival hunts beside the hero, through one room or from the first one to a certain one.
public sealed partial class MapCreator
{
    private const string HuntingKey = "hunting", Kills = "OnKillTarget";

    /// <summary>How far a race goes, as <see cref="SeasonRoomType"/> has it.</summary>
    public const int OneRoom = 1, ManyRooms = 2;

    /// <summary>What a race is about, as <see cref="HuntingType"/> has it.</summary>
    public const int FriendlyRace = 1, KnockoutRace = 2;

    /// <summary>How a race ended.</summary>
    private const int Won = 1, Lost = 2;

    private int seasonRoomType, huntingType, huntingRoomID;
    private bool huntingOpen = true, isRaceDecided;
    private EntityPartBodyBase? skywalker;

    /// <summary>0: no race. 1: through one room. 2: from the first room to a certain one.</summary>
    public int SeasonRoomType => seasonRoomType;

    /// <summary>0: none. 1: between friends. 2: whoever loses goes home.</summary>
    public int HuntingType => huntingType;

    /// <summary>The rival.</summary>
    public int HuntingRoomID => huntingRoomID;

    private static LocalSave Prefs => LocalSave.Instance;

    private static int LastHunt => Prefs.RunData.HuntingRoomIndex;

    public EntityPartBodyBase? GetSkywalker() => skywalker;

    public void StartHunting()
    {
        if (!isContinue2)
        {
            Prefs.SetPlayerPrefs(HuntingKey, "enter", 0);
            Prefs.SetPlayerPrefs(HuntingKey, "success", 0);
        }

        CheckSeasonRoom();
        BeginCount("OnKill");
        BeginCount("OnHeroKill");
        ShowKills(0);
    }

    /// <summary>Who comes back to a room that is not won fights it again: what was killed there does not count twice.</summary>
    private void BeginCount(string whose)
    {
        var before = $"{whose}BeforeRoom";
        if (SeasonRoomType == OneRoom)
            Prefs.SetPlayerPrefs(Kills, whose, 0);
        else if (isContinue2 && !WasWon)
            Prefs.SetPlayerPrefs(Kills, whose, Prefs.GetPlayerPrefs(Kills, before));
        else
            Prefs.SetPlayerPrefs(Kills, before, Prefs.GetPlayerPrefs(Kills, whose));
    }

    /// <summary>A race over several rooms goes on, and that of a room to which the player comes back; else chance decides anew.</summary>
    public void CheckSeasonRoom()
    {
        var begins = roomid == 0 && !isContinue;
        if (!begins)
        {
            huntingType = Prefs.GetPlayerPrefs("HuntingType", "Type");
            seasonRoomType = Prefs.GetPlayerPrefs("SeasonRoom", "Type");
            huntingRoomID = Prefs.GetPlayerPrefs("HuntingRoomID", "ID");
            ReadSeasonSkill();
        }

        if (begins || (roomid != 0 && SeasonRoomType != ManyRooms && !isContinue2))
        {
            seasonRoomType = GetSeasonRoomType();
            huntingRoomID = levelMain?.HuntingRoomID ?? huntingRoomID;
        }

        if (begins)
            GetSeasonSkillType();
        Prefs.SetPlayerPrefs("SeasonRoom", "Type", SeasonRoomType);
        Prefs.SetPlayerPrefs("HuntingRoomID", "ID", HuntingRoomID);
    }

    public int GetSeasonRoomType()
    {
        var type = GetHuntionType();
        if (type < 1)
            return type;
        return roomid == 0 ? ManyRooms : OneRoom;
    }

    /// <summary>Draws the kind of race. In the first room the server's word counts in place of chance.</summary>
    public int GetHuntionType()
    {
        huntingType = 0;
        if (levelMain?.HuntingType is not [var kind, ..])
            return 0;
        var drawn = GameRandom.Range(0, 100) < kind.IntValue;
        var isRace = roomid == 0 ? LastHunt > 0 : drawn;
        if (!isRace)
            return 0;
        huntingType = kind.KeyInt;
        Prefs.SetPlayerPrefs("HuntingType", "Type", huntingType);
        return huntingType;
    }

    /// <summary>Takes over where the race ends, as the server has said.</summary>
    public void UpdateHuntingRoomIndex()
    {
        if (roomid != 0 || LastHunt < 1 || levelMain?.HuntingType is not [var kind, ..])
            return;
        seasonRoomType = ManyRooms;
        huntingType = kind.KeyInt;
        Prefs.SetPlayerPrefs("SeasonRoom", "Type", SeasonRoomType);
        Prefs.SetPlayerPrefs("HuntingType", "Type", HuntingType);
        CreateHunting();
    }

    public bool IsHuntingRoom() =>
        Battle.isEnterSourceMain() && SeasonRoomType >= 1 && HuntingType >= 1 && HuntingRoomID >= 1
            && mTransfer?.isHunting != true && !IsLeaderRoom() && !IsBossRoom() && !IsSpecialRoom()
            && (LastHunt < 1 || roomid <= LastHunt);

    public void SetHuntingOpen(bool canOpen) => huntingOpen = canOpen;

    /// <summary>Whether the doors may open: the rival has taken leave.</summary>
    public bool CanHuntingOpen() => huntingOpen || !IsHuntingRoom();

    /// <summary>Whether the battle was taken up again in a room whose race is decided.</summary>
    public bool IsContinueHunting() => isContinue2 && Prefs.GetPlayerPrefs(HuntingKey, "success") > 0;

    public void ContinueHunting()
    {
        var result = Prefs.GetPlayerPrefs(HuntingKey, "success");
        if (result is not (Won or Lost))
            return;
        CreateSkywalker();
        ShowSeasonModel(false, result == Won, 0);
    }

    /// <summary>The rival comes, and after him the monsters.</summary>
    public void CreateHunting()
    {
        var shown = SeasonRoomType == OneRoom || (SeasonRoomType == ManyRooms && roomid == 0);
        if (shown || IsTimeRoom())
            PlayRanEffect(SignEffect);
        var steps = SequencePool.Get().Wait(1);
        if (shown)
            steps.Call(() => ShowSeasonModel(true, false, 0));
        steps.Wait(shown ? 2 : 0.2f).Call(ShowRival);
        if (shown)
            steps.Wait(3.5f).Call(static () => ShowKills(2));
        steps.Wait(shown ? 2 : 0.2f).Call(() =>
        {
            ShowKills(1);
            CreateRanMonster();
        });
    }

    /// <summary>The room is won: the race is, too, when the rival has not killed more.</summary>
    /// <param name="isEnd">Whether a race over several rooms ends here.</param>
    public void ClearHuntingRoom(bool isEnd)
    {
        var isOver = SeasonRoomType == OneRoom || (SeasonRoomType == ManyRooms && isEnd);
        // Somebody may still die behind the last one, when the rival takes his leave already.
        if (isRaceDecided || !isOver || !IsHuntingRoom())
            return;
        isRaceDecided = true;
        var won = Prefs.GetPlayerPrefs(Kills, "OnHeroKill") >= Prefs.GetPlayerPrefs(Kills, "OnKill");
        if (!won && HuntingType == KnockoutRace)
            SetDrop(false);
        if (levelMain is not null)
            Prefs.base_lg.Game_GameHuntingType(levelMain.ID, won);
        Prefs.SetPlayerPrefs(HuntingKey, "success", won ? Won : Lost);
        // Whoever is faster than the introduction meets him now: the doors wait for his farewell.
        if (!skywalker.Exists())
            ShowRival();
        ShowSeasonModel(false, won, 0);
    }

    private void ShowRival()
    {
        CreateSkywalker();
        DestoryRanEffect();
    }

    /// <summary>Somewhere around the rival, but where the hero can go: the doors wait until he has taken the prize.</summary>
    public RoomCell GetPrizeCell(System.Numerics.Vector3 rival) =>
        GetNearestEmpty(GetRoomXYInside(rival + new System.Numerics.Vector3(GameRandom.Range(-3f, 3f), 0, GameRandom.Range(-3f, 3f))));

    public void CreateSkywalker()
    {
        if (GameLogic.Self is not { } hero)
            return;
        Tables.Level_monsterMain.UpdateSkywalkerMonsterNum(ranMonsterData, HuntingRoomID);
        var position = hero.position + new System.Numerics.Vector3(GameRandom.Range(-2f, 2f), 0, GameRandom.Range(-2f, 2f));
        hero.CreatePartBody(Tables.Level_monsterMain.GetSkywalkerID(HuntingRoomID), position, 0, 1, rival =>
        {
            skywalker = rival;
            rival.SetSkywalker(true);
            var attack = GameLogic.GetHeroBeforehit(1, true);
            rival.m_EntityData?.ExcuteAttributes($"Attack + {attack}");
            Debug.LogFormat("Skywalker Attack:{0}", attack);
        });
    }

    private static void ShowKills(int state) => Notice.Send(NotifyConst.On_Hunting_KillTarget_OnCall, state);
}
