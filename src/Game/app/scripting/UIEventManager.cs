using Com.Base;
using Com.Define;
using Game.App;
using Game.Ui;
using Lua;

namespace Com.Manager;

/// <summary>
/// Tells the scripts what happens in the game. They register functions for numbered events and read an event's values from
/// a global table while their function runs: an event that is raised by another has a slot of its own there.
/// </summary>
public sealed class UIEventManager : BaseManager
{
    public const string UI_EVENT_TABLE = "__UI_EVENTS_TABLE";
    public const string UI_EVENT_ARG_TABLE = "__UI_EVENTS_ARG_TABLE";
    public const int MAX_EVENTS_ARGS_LIST = 5;

    private readonly Dictionary<int, List<int>> listeners = [];
    private ScriptState? scripts;
    private LuaTable handlers = new();
    private LuaTable argLists = new();
    private int lastReference;
    private int argListIndex;

    /// <summary>Makes the tables and functions of events for the scripts, before their first line runs.</summary>
    public void InitStart(ScriptState state)
    {
        scripts = state;
        Debug.Log("UIEventManager is ready");
        handlers = new();
        argLists = new();
        state.Globals[UI_EVENT_TABLE] = handlers;
        state.Globals[UI_EVENT_ARG_TABLE] = argLists;
        for (var slot = 1; slot <= MAX_EVENTS_ARGS_LIST; slot++)
            argLists[slot] = new LuaTable();
        argLists["arg_list_index"] = 1;
        state.Globals["UI_EVENT_TYPE"] = TableOfEnum<UI_EVENT_TYPE>();
        state.Globals["RegisterEvent"] = new LuaFunction("RegisterEvent", (call, _) => new(RegisterEvent(call)));
        state.Globals["ShowNetDoing"] = new LuaFunction("ShowNetDoing", static (call, _) => new(ShowNetDoing(call)));
        // Events need no table of their own: who registers gets the values as they come.
        state.Globals["UIEventArgs"] = new LuaFunction("UIEventArgs", static (call, _) => new(call.Return()));
        state.Globals["UIEventIsNull"] = new LuaFunction("UIEventIsNull", static (call, _) => new(call.Return(IsNoEngineObject(call))));
    }

    /// <summary>Raises an event: all who registered for it are called, one after the other.</summary>
    public void OnGameEvent(UI_EVENT_TYPE key, params ReadOnlySpan<object?> values)
    {
        if (scripts is null || !listeners.TryGetValue((int)key, out var references))
            return;
        argListIndex++;
        var slot = argListIndex;
        try
        {
            StoreValues(slot, values);
            // Handlers may register further ones.
            for (var i = 0; i < references.Count; i++)
                if (handlers[references[i]].TryRead<LuaFunction>(out var handler))
                    scripts.TryCall(handler);
        }
        finally
        {
            argListIndex = slot - 1;
            argLists["arg_list_index"] = argListIndex;
        }
    }

    [ForScripts]
    public void OnGameEvent(int key, params ReadOnlySpan<object?> values) => OnGameEvent((UI_EVENT_TYPE)key, values);

    /// <summary>Registers a function for an event, by its reference in the table of handlers.</summary>
    public void RegisterEvent(int eventKey, int refID)
    {
        if (!listeners.TryGetValue(eventKey, out var references))
        {
            references = [];
            listeners.Add(eventKey, references);
        }

        references.Add(refID);
    }

    /// <summary>Forgets all handlers.</summary>
    public void Clear() => listeners.Clear();

    /// <summary>The names of an enumeration with their numbers.</summary>
    private static LuaTable TableOfEnum<T>() where T : struct, Enum
    {
        var table = new LuaTable();
        foreach (var value in Enum.GetValues<T>())
            table[value.ToString()] = Convert.ToDouble(value);
        return table;
    }

    /// <summary>Puts the values of an event where its handlers read them.</summary>
    private void StoreValues(int slot, ReadOnlySpan<object?> values)
    {
        argLists["arg_list_index"] = slot;
        if (!argLists[slot].TryRead<LuaTable>(out var slotTable))
        {
            slotTable = new();
            argLists[slot] = slotTable;
        }

        for (var i = 0; i < values.Length; i++)
            slotTable[i + 1] = scripts!.Values.ToScript(values[i]);
        slotTable["tab_num"] = values.Length;
    }

    private int RegisterEvent(LuaFunctionExecutionContext call)
    {
        if (call.ArgumentCount != 2)
            throw new LuaRuntimeException(call.State, "invalid arguments to method: RegisterEvent", 1);
        if (call.GetArgument(0).Type != LuaValueType.Number || call.GetArgument(1).Type != LuaValueType.Function)
            return call.Return();
        lastReference++;
        handlers[lastReference] = call.GetArgument(1);
        RegisterEvent((int)call.GetArgument<double>(0), lastReference);
        return call.Return(lastReference);
    }

    private static int ShowNetDoing(LuaFunctionExecutionContext call)
    {
        if (call.ArgumentCount is not (1 or 2))
            throw new LuaRuntimeException(call.State, "invalid arguments to method: WindowUI.ShowNetDoing", 1);
        WindowUI.ShowNetDoing(call.GetArgument(0).ToBoolean(),
            call.ArgumentCount == 2 ? (NetDoingType)(int)call.GetArgument<double>(1) : NetDoingType.netdoing_http);
        return call.Return();
    }

    /// <summary>
    /// Whether a value of a script is no thing of the engine, or not any more: nodes are gone once they are destroyed, pictures and the
    /// like stay as long as somebody holds them.
    /// </summary>
    private static bool IsNoEngineObject(LuaFunctionExecutionContext call)
    {
        if (call.ArgumentCount != 1 || !call.GetArgument(0).TryRead<ScriptObject>(out var scriptObject))
            return true;
        var value = scriptObject.Value;
        var isOfEngine = value is Component or Engine.Transform || value.GetType().Assembly == typeof(SceneObject).Assembly;
        return !isOfEngine || LuaInterfaces.UIInterface.IsNull(value);
    }
}
