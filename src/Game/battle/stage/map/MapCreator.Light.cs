using Game.Save;

namespace Game.Battle;

// Dark rooms. The hero's light goes out after a while, unless he touches the lamps in the room.
public sealed partial class MapCreator
{
    private const string DarknessKey = "NotOnceEventLightRoomHit";
    private const int DarknessEffect = 10008320;
    private const int DaylightEffect = 10008340;

    // Rows of Config_config
    private const int LightBuffRow = 402;
    private const int LightHitBuffRow = 403;
    private const int RandomLampRow = 401;

    /// <summary>The text of the guide for dark rooms.</summary>
    private const int GuideChat = 101;

    private const float TipSeconds = 2.1f, ChatSeconds = 3;

    private SceneObject? lightEffect;
    private Sequence? lampTimer;
    private bool hasRepeatedLamps;

    /// <summary>Draws whether a new room is dark. The result is kept for an interrupted battle.</summary>
    public void NotOnceEvent() => SetLimitRoomHit(GetLightRoomID() != -1 && GameLogic.Random(1, 100) <= levelMain!.LightRoomIDRate);

    public void SetLimitRoomHit(bool isDark) => LocalSave.Instance.Notes[DarknessKey] = isDark ? 1 : 0;

    /// <summary>Whether the room is dark, so that the hero needs light.</summary>
    public bool IsLightRoom() =>
        Battle.isEnterSourceMain() && LocalSave.Instance.Notes[DarknessKey] == 1 && levelMain is { TraderID: not 1 } && !IsSpecialRoom();

    /// <summary>The row with the lamps of a dark room; -1 for none.</summary>
    public int GetLightRoomID() => levelMain?.LightRoomID ?? -1;

    public int GetLightBuffID() => Tables.Config_config.GetValue<int>(LightBuffRow);

    /// <summary>The buff that hurts a hero without light.</summary>
    public int GetLightHitBuffID() => Tables.Config_config.GetValue<int>(LightHitBuffRow);

    /// <summary>Whether lamps keep coming during the fight.</summary>
    public bool CanRanMoreLight() => hasRepeatedLamps;

    public void CreateLight()
    {
        var lightRoomID = GetLightRoomID();
        if (lightRoomID == -1)
            return;
        ShowLightDarGuide();
        UpdateLightEffect();
        GameLogic.SendBuff(GameLogic.Self, GetLightBuffID());
        var row = Tables.Level_main.GetLightRoomData(lightRoomID);
        // For each kind of lamp: the column with its number, and the row of Config_config with its goods.
        ReadOnlySpan<(string, int)> lamps = [("NUM1", 400), ("NUM2", 404), ("NUM3", 405)];
        foreach (var (countColumn, configRow) in lamps)
            for (var countLeft = row.GetInt(countColumn, -1); countLeft > 0; countLeft--)
                CreateLamp(configRow);
        if (row.GetInt("RANDOM", -1) != 1)
            return;
        hasRepeatedLamps = row.GetBool("MORE", defaultValue: false);
        if (hasRepeatedLamps)
            CreateRanMoreLight(row.GetFloat("CDTIME", -1), row.GetFloat("STIME", -1));
        else
            CreateRandomLight();
    }

    /// <summary>Places another lamp, and repeats that.</summary>
    /// <param name="firstDelay">Seconds until the first lamp; 0 for the same time as between the others.</param>
    public void CreateRanMoreLight(float period, float firstDelay)
    {
        KillLightSeq();
        lampTimer = After(firstDelay == 0 ? period : firstDelay, () =>
        {
            CreateRandomLight();
            CreateRanMoreLight(period, 0);
        });
    }

    public void CreateRandomLight() => CreateLamp(RandomLampRow);

    /// <summary>Tells the player about dark rooms. The first time the chief speaks before that.</summary>
    public void ShowLightDarGuide()
    {
        var save = LocalSave.Instance;
        if (save.CustomData[PlayerSlot.LightLesson] == 0)
        {
            GameLogic.Hold.Guide.ShowGuideChat(GuideChat, canTapToClose: false, openDelaySeconds: 0, ChatSeconds);
            save.base_lg.UpdateCustomData(PlayerSlot.LightLesson, 1, resetsDaily: false);
            After(ChatSeconds, Explain);
        }
        else
        {
            Explain();
        }

        static void Explain() => GameLogic.Warn("新手引导_102", TipSeconds);
    }

    /// <summary>Shows the darkness over the battle anew.</summary>
    public void UpdateLightEffect()
    {
        GameLogic.EffectCache(lightEffect);
        lightEffect = null;
        GameLogic.PlayUIEffect(DarknessEffect, GetBattleTrans()?.Transform, effectGo: null, isShow: true, playSound: true, (effect, _) =>
        {
            lightEffect = effect;
            // The darkness must not cover the rest of the battle's window.
            effect.Transform.SetAsFirstSibling();
        });
    }

    /// <summary>Ends the darkness when the room is won.</summary>
    public void ClearLightRoom()
    {
        if (!IsLightRoom())
            return;
        KillLightSeq();
        var goods = GameLogic.Release.GoodsCreate.GetGoods();
        for (var i = goods.Count - 1; i >= 0; i--)
            if (goods[i].Exists() && GetGoodType(goods[i].ClassID) == MapGoodType.LightGoods)
                goods[i].DestroyGood();
        GameLogic.PlayUIEffect(DaylightEffect, GetBattleTrans()?.Transform, effectGo: null, isShow: true, playSound: true);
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
        lampTimer?.Kill();
        lampTimer = null;
    }

    private void CreateLamp([IdOf("Config_config")] int configRow)
    {
        var cell = GetRanEmptyPos(maxRadius: 0, minRadius: 0);
        CreateGood(Tables.Config_config.GetValue<int>(configRow), cell.x, cell.y);
    }
}
