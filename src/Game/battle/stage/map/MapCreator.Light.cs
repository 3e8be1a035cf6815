using Game.Save;
using Game.Services;

namespace Game.Battle;

// Dark rooms: the hero's light goes out, unless he touches the lamps that lie in them.
public sealed partial class MapCreator
{
    private const string DarknessKey = "NotOnceEventLightRoomHit";
    private const int Darkness = 10008320, Daylight = 10008340;
    private const int LightBuff = 402, LightHitBuff = 403, RandomLamp = 401;

    /// <summary>What the guide says of the dark.</summary>
    private const int GuideChat = 101;

    private const float TipTime = 2.1f;

    private SceneObject? lightEffect;
    private Sequence? lightSeq;
    private bool ranMore;

    /// <summary>Draws whether a new room is dark. A run that is taken up again keeps the answer.</summary>
    public void NotOnceEvent() => SetLimitRoomHit(GetLightRoomID() != -1 && GameLogic.Random(1, 100) <= levelMain!.LightRoomIDRate);

    public void SetLimitRoomHit(bool hit) => LocalSave.Instance.Notes[DarknessKey] = hit ? 1 : 0;

    public bool IsLightRoom() =>
        Battle.isEnterSourceMain() && LocalSave.Instance.Notes[DarknessKey] == 1 && levelMain is { TraderID: not 1 } && !IsSpecialRoom();

    /// <summary>The row of the room's darkness; -1 for none.</summary>
    public int GetLightRoomID() => levelMain?.LightRoomID ?? -1;

    public int GetLightBuffID() => Tables.Config_config.GetValue<int>(LightBuff);

    /// <summary>What befalls a hero without light.</summary>
    public int GetLightHitBuffID() => Tables.Config_config.GetValue<int>(LightHitBuff);

    /// <summary>Whether lamps keep coming while the room is fought over.</summary>
    public bool CanRanMoreLight() => ranMore;

    public void CreateLight()
    {
        var id = GetLightRoomID();
        if (id == -1)
            return;
        ShowLightDarGuide();
        UpdateLightEffect();
        GameLogic.SendBuff(GameLogic.Self, GetLightBuffID(), 1, 0);
        var row = Tables.Level_main.GetLightRoomData(id);
        foreach (var (column, goods) in (ReadOnlySpan<(string, int)>)[("NUM1", 400), ("NUM2", 404), ("NUM3", 405)])
            for (var left = row.GetInt(column, -1); left > 0; left--)
                PutLamp(goods);
        if (row.GetInt("RANDOM", -1) != 1)
            return;
        ranMore = row.GetBool("MORE", false);
        if (ranMore)
            CreateRanMoreLight(row.GetFloat("CDTIME", -1), row.GetFloat("STIME", -1));
        else
            CreateRandomLight();
    }

    /// <summary>Brings another lamp, and then more of them.</summary>
    /// <param name="sTime">Seconds until the first; 0 for as long as between the others.</param>
    public void CreateRanMoreLight(float cdTime, float sTime)
    {
        KillLightSeq();
        lightSeq = After(sTime == 0 ? cdTime : sTime, () =>
        {
            CreateRandomLight();
            CreateRanMoreLight(cdTime, 0);
        });
    }

    public void CreateRandomLight() => PutLamp(RandomLamp);

    /// <summary>Tells what a dark room asks for: the first time at length.</summary>
    public void ShowLightDarGuide()
    {
        var save = LocalSave.Instance;
        if (save.CustomData[PlayerSlot.LightTold] == 0)
        {
            GameLogic.Hold.Guide.ShowGuideChat(GuideChat, showClick: false, delayShow: 0, delay: 3);
            save.base_lg.UpdateCustomData(PlayerSlot.LightTold, 1, false);
        }

        TipsUIManager.Instance.ShowTime(LanguageManager.Instance.GetLanguageByTID("新手引导_102"), TipTime);
    }

    /// <summary>Lays the darkness over the battle anew.</summary>
    public void UpdateLightEffect()
    {
        GameLogic.EffectCache(lightEffect);
        lightEffect = null;
        GameLogic.PlayUIEffect(Darkness, GetBattleTrans()?.Transform, null, isShow: true, playSound: true, (effect, _) =>
        {
            lightEffect = effect;
            // What the battle's screen tells can be read in the dark, too.
            effect.Transform.SetAsFirstSibling();
        });
    }

    /// <summary>The room is won, and it is day again.</summary>
    public void ClearLightRoom()
    {
        if (!IsLightRoom())
            return;
        KillLightSeq();
        var goods = GameLogic.Release.GoodsCreate.GetGoods();
        for (var i = goods.Count - 1; i >= 0; i--)
            if (goods[i].Exists() && GetGoodType(goods[i].ClassID) == MapGoodType.LightGoods)
                goods[i].DestroyGood();
        GameLogic.PlayUIEffect(Daylight, GetBattleTrans()?.Transform, null, isShow: true, playSound: true);
        GameLogic.EffectCache(lightEffect);
        lightEffect = null;
        RemoveLightBuff();
    }

    public void RemoveLightBuff()
    {
        GameLogic.SendRemoveBuff(GameLogic.Self, GetLightBuffID());
        GameLogic.SendRemoveBuff(GameLogic.Self, GetLightHitBuffID());
    }

    public void KillLightSeq()
    {
        lightSeq?.Kill();
        lightSeq = null;
    }

    private void PutLamp([IdOf("Config_config")] int constant)
    {
        var cell = GetRanEmptyPos(0, 0);
        CreateGood(Tables.Config_config.GetValue<int>(constant), cell.x, cell.y);
    }
}
