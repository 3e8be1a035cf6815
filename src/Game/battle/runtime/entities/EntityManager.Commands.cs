using System.Numerics;
using ClientLogic.NetPacket;

namespace Game.Battle;

/// <summary>
/// Carries out the commands of a battle, which come from the stick, from AI and scripts, or from the server. They are sent as packets,
/// so that a server could pass them on; numbers with a fraction are multiplied by a thousand.
/// </summary>
public sealed partial class EntityManager
{
    private const float FractionFactor = 1000;

    /// <summary>The kinds of commands, as argument 1 of the packet names them.</summary>
    private enum Command
    {
        AnimationEvent = 0,
        MoveStart = 1,
        Moving = 2,
        MoveEnd = 3,
        Rotate = 4,
        Goods = 5,
        Summon = 6,
        Monster = 7,
        Skill = 9,
    }

    /// <summary>Carries out a command. One for a fighter that is gone does nothing.</summary>
    public void DoServerAIEvent(PDWorldClientToClientSC command)
    {
        var entity = GetTargetEntityBase((uint)command.GetArg(0));
        switch ((Command)command.GetArg(1))
        {
            case Command.AnimationEvent:
                entity?.m_AniCtrl?.ServerSendEvent(TrimAtNul(command.StrArg.GetString()), command.GetArg(2) == 1);
                break;
            case Command.MoveStart:
                entity?.m_MoveCtrl?.OnServerMoveStart(OnParseServerData(command));
                break;
            case Command.Moving:
                entity?.m_MoveCtrl?.OnServerMoving(OnParseServerData(command));
                break;
            case Command.MoveEnd:
                entity?.m_MoveCtrl?.OnServerMoveEnd(OnParseServerData(command));
                break;
            case Command.Rotate:
                entity?.m_AttackCtrl?.ServerRotateHero(command.GetArg(2) / FractionFactor);
                break;
            case Command.Goods:
                GameLogic.Release.MapCreatorCtrl.ServerCreateOneGoods(command.GetArg(2), command.GetArg(3), command.GetArg(4));
                break;
            case Command.Summon when entity is not null:
                ServerCallOneInternal(entity, command.GetArg(2), ReadVector(command, 3), command.GetArg(6) == 1);
                break;
            case Command.Monster:
                CreateMonster(command);
                break;
            case Command.Skill:
                LearnSkill(command.GetArg(2), command.GetArg(3), command.GetArg(4));
                break;
        }
    }

    public static JoyData OnParseServerData(PDWorldClientToClientSC command) => new()
    {
        name = command.StrArg.GetString().Replace("\0", ""),
        action = command.StrArg2.GetString().Replace("\0", ""),
        direction = ReadVector(command, 2),
        _moveDirection = ReadVector(command, 5),
        angle = command.GetArg(8) / FractionFactor,
        length = command.GetArg(9) / FractionFactor,
        type = command.GetArg(10) / (int)FractionFactor,
    };

    /// <summary>Lets a fighter summon a monster into the room.</summary>
    public void ServerCallOneInternal(EntityBase owner, [IdOf("Character_Char")] int callID, Vector3 position, bool showEffect) =>
        GameLogic.Release.MapCreatorCtrl.CreateEntityCall(callID, position.X, position.Z, entity =>
        {
            if (showEffect)
                GameLogic.PlayEffectOf(owner, ConstString.Effect.CallID, position with { Y = 0 });
            (entity as EntityCallBase)?.SetParent(owner);
        });

    private static void CreateMonster(PDWorldClientToClientSC command) =>
        GameLogic.Release.MapCreatorCtrl.ServerCreateEntityOneWorld(new MapCreator.CreateData
        {
            entityid = command.GetArg(2),
            v = new(command.GetArg(3) / (int)FractionFactor, command.GetArg(4) / (int)FractionFactor),
            x = command.GetArg(5) / FractionFactor,
            y = command.GetArg(6) / FractionFactor,
            m_bElite = command.GetArg(7) == 1,
            bDivide = command.GetArg(8) == 1,
            bCall = command.GetArg(9) == 1,
            CallBackIndex = command.GetArg(10),
        });

    /// <summary>Teaches the hero a skill. Other fighters do not learn during a battle.</summary>
    private static void LearnSkill([IdOf("Skill_skill")] int skill, int level, int newSkill)
    {
        GameLogic.Self?.AddServerSkill(skill, level, newSkill);
        Save.LocalSave.Instance.BattleIn?.WizardSkill2List.Remove(skill);
    }

    private static Vector3 ReadVector(PDWorldClientToClientSC command, byte firstArg) =>
        new Vector3(command.GetArg(firstArg), command.GetArg((byte)(firstArg + 1)), command.GetArg((byte)(firstArg + 2))) / FractionFactor;

    private static string TrimAtNul(string text)
    {
        var end = text.LastIndexOf('\0');
        return end >= 1 ? text[..end] : text;
    }
}
