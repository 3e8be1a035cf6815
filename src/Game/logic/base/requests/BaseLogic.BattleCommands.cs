using ClientLogic.NetPacket;
using Game.Battle;

namespace ClientLogic.Logic;

/// <summary>
/// Puts what the hero does into commands, in the form in which a server could send them, and carries them out at once. Numbers
/// with a fraction are multiplied by a thousand.
/// </summary>
public sealed partial class BaseLogic
{
    private const int SetFps = 8;
    private const int LearnSkill = 9;

    private int fpsValue;
    private int currentFrame;
    private int frameTime;

    /// <summary>Starts the clock of a battle.</summary>
    public void StartClock()
    {
        fpsValue = 0;
        currentFrame = 0;
        lockStepLogic.StartLogic();
    }

    /// <summary>Battles run on this machine, so a command is carried out within the call.</summary>
    public void ClientToGate_OnRequest(PDClientToGateCG input)
    {
        var command = PDWorldClientToClientSC.GetIns();
        command.CopyFrom(input);
        GameLogic.Release.Entity.DoServerAIEvent(command);
    }

    /// <summary>Moves the hero as the player holds the stick.</summary>
    /// <param name="moveType">1 when a movement begins, 2 while it goes on, 3 when it ends.</param>
    public void AI_AIMove(uint objID, int moveType, JoyData joyData)
    {
        var direction = joyData.direction;
        var moveDirection = joyData._moveDirection;
        SendCommand(joyData.name, joyData.action, (int)objID, moveType,
            ToThousandths(direction.X), ToThousandths(direction.Y), ToThousandths(direction.Z),
            ToThousandths(moveDirection.X), ToThousandths(moveDirection.Y), ToThousandths(moveDirection.Z),
            ToThousandths(joyData.angle), ToThousandths(joyData.length), ToThousandths(joyData.type));
    }

    public void AI_AILearningSkill(uint ownerObjID, int skillID, int level, int newSkillID) =>
        SendCommand(text: null, text2: null, (int)ownerObjID, LearnSkill, skillID, level, newSkillID);

    private void SendCommand(string? text, string? text2, params ReadOnlySpan<int> args)
    {
        var command = PDClientToGateCG.GetIns2();
        command.CleanUp();
        command.Cmd = (int)PDClientToWorldClientCS.CMD_DEFINE.CMD_AI_BEHAVIOR;
        command.StrArg.SetString(text);
        command.StrArg2.SetString(text2);
        for (byte i = 0; i < args.Length; i++)
            command.SetArg(i, args[i]);
        ClientToGate_OnRequest(command);
    }

    private static int ToThousandths(float number) => (int)(number * 1000);

    private void OnBattleCommand(PDWorldClientToClientSC result)
    {
        GameLogic.Release.Entity.DoServerAIEvent(result);
        if (result.GetArg(1) == SetFps)
            fpsValue = result.FpsValue;
    }

    private void OnFrameListSC(PDGameFrameListSC packet)
    {
        currentFrame = packet.ServerFrame;
        frameTime = packet.FrameTime;
        foreach (var command in packet.FrameList.AsSpan())
            GameLogic.Release.Entity.DoServerAIEvent(command);
    }
}
