/*
 * Takes a connection from its first packet to a character in the world. The steps hand their
 * results on through the Session: SendChallenge sets Challenge, LogIn checks and clears it and
 * sets Account, and Enter sets Character and EnteredAt. The handlers that list, create, delete and
 * enter work on session.Account, so an accepted log-in must come before them. server.Players maps
 * the id of a character to the session that plays it; Enter fills it, and Delete reads it to spare
 * characters in use.
 */
using System.Buffers.Binary;
using System.Security.Cryptography;
using ClientNet.Common;
using ClientLogic.NetPacket;
using static ClientLogic.NetPacket.GAME_PACKET_LIST;

namespace LocalServer;

/// <summary>The log-in: from a new connection to a character in the world.</summary>
internal static class Login
{
    /// <summary>
    /// Create compares this with the number before the new character is added: with 7 the eighth is
    /// still made, with 8 the request is refused.
    /// </summary>
    private const int MaxCharacters = 8;

    public static void Register(HandlerTable on)
    {
        on.PacketFromAnyone<PDClientRegister>(PE_REGISTER_CG, SendChallenge);
        on.PacketFromAnyone<PDAccountLogin>(PE_ACCOUNT_LOGIN_CS, LogIn);
        // A repeated log-in takes the same path, so it needs a new challenge too: LogIn has set
        // the last one to 0.
        on.PacketFromAnyone<PDAccountLogin>(PE_ACCOUNT_RE_LOGIN_CS, LogIn);
        on.PacketFromAccount<PDCharGetList>(PE_CHAR_GET_LIST_CS, (server, session, _) => SendCharacters(server, session));
        on.PacketFromAccount<PDCreateChar>(PE_CREATE_CHAR_CS, Create);
        on.PacketFromAccount<PDCharLogin>(PE_DELETE_CHAR_CS, Delete);
        on.PacketFromAccount<PDCharLogin>(PE_CHAR_LOGIN_CS, Enter);
        on.PacketFromAccount<PDCharLogout>(PE_CHAR_LOGOUT_CS, (server, session, _) =>
        {
            server.RemovePlayer(session);
            session.SendPacket<PDCharLogoutResult>(PE_CHAR_LOGOUT_RESULT_SC);
        });
        // This packet and the next three have empty handlers: they change nothing and get no
        // answer.
        on.PacketFromAccount<PDCommonCmd>(PE_CHAR_PRE_LOGOUT_CS, (_, _, _) => { });
        on.PacketFromAccount<PDCommonCmd>(PE_CHAR_CANCEL_LOGOUT_CS, (_, _, _) => { });
        on.PacketFromAccount<PDCommonCmd>(PE_CHAR_CONFIRM_LOGOUT_CS, (_, _, _) => { });
        on.PacketFromAccount<PDEnterSceneConfirm>(PE_ENTER_SCENE_CONFIRM_CS, (_, _, _) => { });
    }

    private static void SendChallenge(GameServer server, Session session, PDClientRegister _)
    {
        // A new request replaces the former challenge, so that only an answer to the latest one
        // counts.
        session.Challenge = RandomNumberGenerator.GetInt32(int.MaxValue);
        session.SendPacket<PDClientRegisterResult>(PE_REGISTER_RESULT_GC, answer => answer.RandValid = session.Challenge);
    }

    /// <summary>Whether the client has answered the challenge that the server sent: it must send back its checksum.</summary>
    private static bool HasAnsweredChallenge(Session session, PDAccountLogin login)
    {
        // The checksum covers the four bytes of the number, lowest byte first, whatever the byte
        // order of the machine: 258 becomes 2, 1, 0, 0.
        var challenge = new byte[4];
        BinaryPrimitives.WriteInt32LittleEndian(challenge, session.Challenge);
        // Zero means that no challenge is open, so a log-in is refused then even if its checksum
        // fits.
        return session.Challenge != 0 && login.RandValid == (int)EncryptAPI.CRC(challenge, challenge.Length);
    }

    /// <summary>
    /// A wrong challenge or packet checksum closes the connection before the account is looked at.
    /// A refused account only gets its result, and the connection stays open, but the challenge is
    /// spent by then.
    /// </summary>
    private static void LogIn(GameServer server, Session session, PDAccountLogin login)
    {
        if (!HasAnsweredChallenge(session, login))
        {
            session.Close("the challenge is not answered");
            return;
        }

        if (login.PacketCRC != server.Packets.GetClientPacketCRC())
        {
            session.Close("the packets of the client are of another version");
            return;
        }

        // The challenge is used only once, so that a recorded log-in cannot be sent again.
        session.Challenge = 0;
        var account = login.Account.GetString();
        var isNew = false;
        // An empty name is refused without asking Accounts. isNew then keeps the false from above.
        var result = account.Length == 0 ? LoginResult.WrongPassword : server.Accounts.Login(account, login.EncPwd.GetBuf(), out isNew);
        session.SendPacket<PDAccountLoginResult>(PE_ACCOUNT_LOGIN_RESULT_SC, answer =>
        {
            answer.Account.SetString(account);
            answer.Result = (int)result;
            answer.NowServerTime = server.Now;
            answer.UTCOffset = server.UtcOffset;
            answer.IsNewAcc = isNew ? 1 : 0;
            RandomNumberGenerator.Fill(answer.EncToken.GetBuf());
        });
        if (result != LoginResult.Accepted)
            return;
        // On a repeated log-in the session may still have a character in the world. He must leave
        // before Account changes, while the session still belongs to his account.
        server.RemovePlayer(session);
        session.Account = account;
        SendCharacters(server, session);
    }

    /// <summary>Sends the list of characters. The client does not ask for it, but waits until it comes.</summary>
    private static void SendCharacters(GameServer server, Session session) =>
        session.SendPacket<PDGetCharListResult>(PE_GET_CHAR_LIST_RESULT_SC,
            answer => answer.Data.CopyFrom(server.Characters.ModelsOf(session.Account!)));

    /// <summary>
    /// The name and the number of characters are checked before anything is created.
    /// Characters.Create gives null when the name is taken, which ends in a refusal as well.
    /// </summary>
    private static void Create(GameServer server, Session session, PDCreateChar body)
    {
        var name = Names.Check(body.CharName.GetString());
        if (server.Characters.ModelsOf(session.Account!).ValidNum >= MaxCharacters)
            throw new Refusal(RefusalCode.TooManyCharacters, "the account has all its characters");
        var character = server.Characters.Create(session.Account!, name)
            ?? throw new Refusal(RefusalCode.NameTaken, $"another character is called {name}");
        // The equipment comes before the answer, since the answer copies the model as it is at
        // that moment.
        NewCharacter.Equip(character, server);
        server.Characters.NoteChanges(character);
        Letters.SendWelcome(server, character);
        session.SendPacket<PDCreateCharResult>(PE_CREATE_CHAR_RESULT_SC, answer =>
        {
            answer.Result = 0;
            answer.NewChar.CopyFrom(character.Model);
        });
        server.Characters.Write();
        SendCharacters(server, session);
    }

    private static void Delete(GameServer server, Session session, PDCharLogin body)
    {
        // The world is checked first, so Characters.Delete is not even tried for a character that
        // some session plays. Both cases give the same refusal.
        if (server.Players.ContainsKey(body.CharGUID) || !server.Characters.Delete(session.Account!, body.CharGUID))
            throw new Refusal(RefusalCode.Argument, "the account has no such character, or it is in the world");
        var id = body.CharGUID;
        session.SendPacket<PDDeleteCharResult>(PE_DELETE_CHAR_RESULT_SC, answer =>
        {
            answer.Result = 0;
            answer.CharGUID = id;
        });
    }

    private static void Enter(GameServer server, Session session, PDCharLogin body)
    {
        // The newest connection wins. After a lost one the server may not have noticed yet that the old connection is gone.
        if (server.Players.TryGetValue(body.CharGUID, out var other) && other != session && other.Account == session.Account)
        {
            // The old session leaves the world before it is told why and closed, so that its place
            // in Players is free for the new one.
            server.RemovePlayer(other);
            other.Refuse(RefusalCode.KickedByOther);
            other.Close("the player has logged in again");
        }

        // The session's own former character leaves, and the changes are written, before the
        // wanted one is looked up. This holds for an unknown id too: the client then gets result 1
        // and the session plays nobody.
        server.RemovePlayer(session);
        server.Characters.Write();
        var character = server.Characters.Find(session.Account!, body.CharGUID);
        session.SendPacket<PDCharLoginResult>(PE_CHAR_LOGIN_RESULT_SC, answer => answer.Result = character is null ? 1 : 0);
        if (character is null)
            return;
        // All records of the character were damaged, so he begins again with his name.
        if (character.Parts.All(static part => part.Kept.Length == 0))
            NewCharacter.Equip(character, server);
        // The session and Players must be complete before SendEverything runs. From the entry in
        // Players on, Delete refuses this character, and a later log-in of the same account finds
        // this session to replace.
        session.Character = character;
        session.EnteredAt = server.Now;
        server.Players[character.Id] = session;
        Entry.SendEverything(server, session, character, isNewConnection: true);
    }
}
