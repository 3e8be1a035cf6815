using Com.Res;
using Lua;
using Lua.Runtime;
using Lua.Standard;

namespace Game.App;

/// <summary>
/// The world in which scripts run. They reach nothing but the plain Lua libraries and what is bound for them: no file, no
/// process, no class of the game. A script that does not end is stopped.
/// </summary>
public sealed class ScriptState : IDisposable
{
    /// <summary>How many calls may run inside one another. With more, it would take many seconds to end an endless recursion.</summary>
    private const int MaxCalls = 1000;

    /// <summary>How many coroutines may run inside one another, for the same reason.</summary>
    private const int MaxCoroutines = 50;

    private readonly LuaState lua = LuaState.Create();
    private readonly LuaLoader loader;
    private readonly Dictionary<string, LuaValue> loadedModules = [];
    private CancellationTokenSource timeLimit = new();
    private long began;
    private int callDepth;
    private int coroutineDepth;
    private bool isClosed;

    public ScriptState(LuaLoader loader)
    {
        this.loader = loader;
        Values = new(this);
        lua.OpenBasicLibrary();
        lua.OpenStringLibrary();
        lua.OpenTableLibrary();
        lua.OpenMathLibrary();
        lua.OpenCoroutineLibrary();
        lua.OpenBitwiseLibrary();
        lua.MaxCallDepth = MaxCalls;
        var patterns = new ScriptPatterns(() => CallTimeout - TimeProvider.System.GetElapsedTime(began));
        patterns.ReplaceFunctions(Globals["string"].Read<LuaTable>());
        LimitCoroutines(Globals["coroutine"].Read<LuaTable>());
        foreach (var unsafeName in (string[])["dofile", "loadfile", "load", "collectgarbage"])
            Globals[unsafeName] = LuaValue.Nil;
        Globals["print"] = new LuaFunction("print", (call, _) => new(Print(call)));
        Globals["require"] = new LuaFunction("require", (call, _) => new(call.Return(Require(call.GetArgument<string>(0)))));
    }

    public LuaTable Globals => lua.Environment;

    /// <summary>Carries values between the game and these scripts.</summary>
    public ScriptValues Values { get; }

    /// <summary>
    /// How long the game waits for a call into the scripts. On a busy machine even a harmless call can take seconds.
    /// </summary>
    public TimeSpan CallTimeout { get; set; } = TimeSpan.FromSeconds(15);

    /// <summary>Runs a script file and gives back what it returns.</summary>
    /// <exception cref="ScriptException">There is no such file, or it failed.</exception>
    public LuaValue[] DoFile(string name) => Call(Load(name), []);

    /// <summary>Calls a script function; a failure goes to the scripts' own error handler, or else to the log.</summary>
    public bool TryCall(LuaFunction function, params ReadOnlySpan<LuaValue> args)
    {
        try
        {
            Call(function, args);
            return true;
        }
        catch (ScriptException e)
        {
            if (Globals["__G__TRACKBACK__"].TryRead<LuaFunction>(out var handler) && handler != function)
                TryCall(handler, e.Message);
            else
                Debug.LogError(e.Message);
            return false;
        }
    }

    /// <summary>Calls a script function and gives back what it returns.</summary>
    /// <exception cref="ScriptException">It failed or did not end.</exception>
    public LuaValue[] Call(LuaFunction function, ReadOnlySpan<LuaValue> args)
    {
        if (isClosed)
            return [];
        var top = lua.Stack.Count;
        if (callDepth == 0)
        {
            began = TimeProvider.System.GetTimestamp();
            timeLimit.CancelAfter(CallTimeout);
        }

        callDepth++;

        try
        {
            lua.Push(function);
            lua.Push(args);
            var call = lua.CallAsync(top, top, timeLimit.Token);
            if (!call.IsCompleted)
                throw new ScriptException($"{function.Name} waits for something, which scripts must not do.");
            var count = call.Result;
            return count == 0 ? [] : lua.Stack.AsSpan().Slice(top, count).ToArray();
        }
        catch (LuaCanceledException e)
        {
            var innermost = DescribeInnermost(e.LuaTraceback, function);
            throw new ScriptException($"A script did not end within {CallTimeout.TotalSeconds:0.#} s and was stopped: {innermost}.", e);
        }
        catch (LuaRuntimeException e)
        {
            // The library puts its own name in front.
            throw new ScriptException($"{e.Message.Replace("Lua-CSharp: ", "")}\n{FirstLinesOf(e.LuaTraceback)}", e);
        }
        finally
        {
            // A failed call leaves its values behind.
            if (!isClosed)
                lua.Stack.PopUntil(top);
            callDepth--;
            if (callDepth == 0 && !timeLimit.TryReset())
                timeLimit = new();
        }
    }

    public void Dispose()
    {
        isClosed = true;
        if (callDepth == 0)
            lua.Dispose();
    }

    private LuaClosure Load(string name)
    {
        var text = loader.Read(name) ?? throw new ScriptException($"There is no script '{name}'.");
        try
        {
            return lua.Load(text, "@" + name);
        }
        catch (LuaCompileException e)
        {
            throw new ScriptException(e.Message, e);
        }
    }

    private LuaValue Require(string module)
    {
        if (loadedModules.TryGetValue(module, out var cached))
            return cached;
        // Set before it runs, for modules can require each other.
        loadedModules[module] = true;
        if (DoFile(module.Replace('.', '/') + ".lua") is [var result, ..])
            loadedModules[module] = result;
        return loadedModules[module];
    }

    private void LimitCoroutines(LuaTable library)
    {
        var resume = library["resume"].Read<LuaFunction>();
        var wrap = library["wrap"].Read<LuaFunction>();
        library["resume"] = CountDepth(resume);
        library["wrap"] = new LuaFunction("wrap", async (call, stop) =>
        {
            var results = await call.State.CallAsync(wrap, call.Arguments, stop).ConfigureAwait(false);
            return call.Return(CountDepth(results[0].Read<LuaFunction>()));
        });

        LuaFunction CountDepth(LuaFunction run) => new(run.Name, async (call, stop) =>
        {
            if (coroutineDepth == MaxCoroutines)
                throw new LuaRuntimeException(call.State, "too many coroutines inside one another", 1);
            coroutineDepth++;
            try
            {
                return call.Return(await call.State.CallAsync(run, call.Arguments, stop).ConfigureAwait(false));
            }
            finally
            {
                coroutineDepth--;
            }
        });
    }

    private static int Print(LuaFunctionExecutionContext call)
    {
        Debug.Log("Lua: " + string.Join('\t', call.Arguments.ToArray()));
        return call.Return();
    }

    /// <summary>Describes the function that was stopped. Its line is not known any more, only where it begins.</summary>
    private static string DescribeInnermost(Traceback? trace, LuaFunction called)
    {
        foreach (var frame in trace is null ? [] : trace.StackFrames.ToArray().Reverse())
            if (frame.Function is LuaClosure inner)
                return Describe(inner);
        // On a busy machine the time can be over before the first line has run.
        return called is LuaClosure outer ? Describe(outer) : called.Name;
    }

    private static string Describe(LuaClosure function) =>
        $"{function.Proto.ChunkName.TrimStart('@')}, the function from line {Math.Max(1, function.Proto.LineDefined)} on";

    /// <summary>The first lines of a traceback: an endless recursion has thousands.</summary>
    private static string FirstLinesOf(Traceback? trace) => string.Join('\n', (trace?.ToString() ?? "").Split('\n').Take(8));
}

/// <summary>A script failed: the message names it and its line.</summary>
public sealed class ScriptException(string message, Exception? cause = null) : Exception(message, cause);
