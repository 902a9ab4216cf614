/*
 * Reads the compiled game and fails with a list of all uses that run against the order of rooms.
 * ReadFiles first maps the metadata tokens of methods and types to source files, taken from the
 * debug symbols. Check then walks each type, its base, interfaces, fields, method signatures,
 * locals and instructions, and hands whatever is named there to Uses, which compares the rooms and
 * collects offences. FileOf connects the two halves, since reflection and the metadata reader give
 * the same token for the same member.
 */
using System.Linq;
using System.Reflection;
using System.Reflection.Emit;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;

namespace Lavafall.Game.Tests;

/// The folders of src/game are rooms in an order, and each uses only those before it; what stands in a folder `unused`,
/// nobody uses but the developers' pages. What is used is read from the compiled game, and the room of each type and
/// method from its source file.
public sealed partial class RoomOrderTests
{
    /// <summary>
    /// The position in this array is the rank: a room may use itself and those to its left.
    /// </summary>
    static readonly string[] rooms =
        ["common", "player", "features", "board", "levels", "scenarios", "home", "start", "developer"];

    const BindingFlags Declared = BindingFlags.DeclaredOnly | BindingFlags.Public | BindingFlags.NonPublic |
        BindingFlags.Instance | BindingFlags.Static;

    /// <summary>
    /// Keyed the way MembersIn reads codes. Value is a signed short, so two-byte codes are
    /// negative: ceq is -511, which as ushort becomes 0xFE01.
    /// </summary>
    static readonly Dictionary<int, OpCode> opCodes = typeof(OpCodes).GetFields(BindingFlags.Public | BindingFlags.Static)
        .Select(field => (OpCode)field.GetValue(null)!).ToDictionary(code => (int)(ushort)code.Value);

    readonly Assembly game = typeof(UserData).Assembly;
    readonly Dictionary<int, string> fileOfMethod = [];
    readonly Dictionary<int, string> fileOfType = [];
    /// <summary>
    /// A set, because the same use turns up many times, for instance in a local and in several
    /// instructions; sorting groups the report by file.
    /// </summary>
    readonly SortedSet<string> offences = [];

    [Fact]
    public void Each_room_uses_only_those_before_it()
    {
        ReadFiles();
        // If no path matched, the loop would have nothing to check and the test would pass without
        // looking at anything.
        Assert.NotEmpty(fileOfType);
        foreach (var type in game.GetTypes().Where(type => FileOf(type) != null)) Check(type);
        Assert.True(offences.Count == 0, string.Join('\n', offences));
    }

    void Check(Type type)
    {
        var file = FileOf(type)!;
        if (!rooms.Contains(RoomOf(file)))
        {
            offences.Add($"{file} stands in no room. The rooms of src/game are {string.Join(", ", rooms)}.");
            return;
        }
        Uses(file, type, type.BaseType);
        foreach (var contract in type.GetInterfaces()) Uses(file, type, contract);
        if (!type.Name.StartsWith('<'))             // what the compiler keeps for methods, which tell it themselves
            foreach (var field in type.GetFields(Declared)) Uses(file, type, field.FieldType);
        // Taken from all members because this gives constructors as well as methods.
        foreach (var method in type.GetMembers(Declared).OfType<MethodBase>())
        {
            // The method's own file, not the type's, since a class may have parts in several
            // rooms. An async method or iterator without lines of its own takes the file of its
            // state machine, and other methods without lines fall back to their type.
            var place = FileOf(method)!;
            foreach (var parameter in method.GetParameters()) Uses(place, type, parameter.ParameterType);
            Uses(place, type, (method as MethodInfo)?.ReturnType);
            // Abstract methods and those of interfaces have no body.
            if (method.GetMethodBody() is not { } body) continue;
            foreach (var local in body.LocalVariables) Uses(place, type, local.LocalType);
            foreach (var member in MembersIn(method, body.GetILAsByteArray()!)) Uses(place, type, member);
        }
    }

    /// All that the instructions of a method name: methods, fields and types.
    static IEnumerable<MemberInfo> MembersIn(MethodBase method, byte[] code)
    {
        // Tokens inside generic code may refer to type parameters, which can't be resolved without
        // these. Constructors throw when asked for generic arguments, hence the check before the
        // second call.
        var ofType = method.DeclaringType!.GetGenericArguments();
        var ofMethod = method.IsGenericMethod ? method.GetGenericArguments() : [];
        for (var at = 0; at < code.Length;)
        {
            int value = code[at++];
            // 0xFE announces a two-byte code whose second byte follows, so 0xFE 0x01 is looked up
            // as 0xFE01.
            if (value == 0xFE) value = 0xFE00 | code[at++];
            var operand = opCodes[value].OperandType;
            if (operand is OperandType.InlineMethod or OperandType.InlineField or OperandType.InlineType
                or OperandType.InlineTok)
                yield return method.Module.ResolveMember(BitConverter.ToInt32(code, at), ofType, ofMethod)!;
            // Steps over the operand to the next instruction; one wrong size and everything after
            // it would be read as nonsense. A switch holds a count and that many four-byte
            // targets, so three targets take 4 + 4 * 3 = 16 bytes. Tokens, strings, long branches
            // and short floats take four.
            at += operand switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,
                OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(code, at),
                _ => 4,
            };
        }
    }

    void Uses(string file, Type user, MemberInfo? used)
    {
        // Arrays, references and pointers are taken apart first, then generic arguments, so that a
        // List of Tile[] counts as a use of Tile although the list is not the game's.
        if (used is Type { HasElementType: true } many) Uses(file, user, many.GetElementType());
        if (used is Type { IsGenericType: true } generic)
            foreach (var argument in generic.GetGenericArguments()) Uses(file, user, argument);
        if (used is MethodInfo { IsGenericMethod: true } call)
            foreach (var argument in call.GetGenericArguments()) Uses(file, user, argument);
        // Calling a method or touching a field uses the declaring type too, which may stand in
        // another room than the part that holds the method.
        if (used is not (null or Type)) Uses(file, user, used.DeclaringType);

        // Ends here for null, such as the base of an interface or the return type of a
        // constructor, and for what belongs to other assemblies or has no known file.
        if (used?.Module.Assembly != game || FileOf(used) is not { } place) return;
        var (own, other) = (RoomOf(file), RoomOf(place));
        var name = used is Type ? used.Name : $"{used.DeclaringType!.Name}.{used.Name}";
        // Separate from the room order, so one use can break both rules and be reported twice.
        if (IsUnused(place) && !IsUnused(file) && own != "developer")
            offences.Add($"{file} ({Outermost(user).Name}) uses {name} of {place}: move that to its like.");
        // Equal ranks pass, as a room may use itself. A place in no room has index -1 and passes
        // too; Check reports the types that stand there.
        if (Array.IndexOf(rooms, other) <= Array.IndexOf(rooms, own)) return;
        offences.Add($"{file} ({Outermost(user).Name}) uses {name} of {place}: " +
            $"'{own}' stands before '{other}', and a room uses only those before it.");
    }

    /// <summary>
    /// For board/Tile.cs this is board. A file directly in src/game yields its own name, which is
    /// no room, so Check reports it.
    /// </summary>
    static string RoomOf(string file) => file.Split('/')[0];
    static bool IsUnused(string file) => file.Contains("/unused/");

    /// Below src/game; nothing for what isn't the game's. A class with parts in several rooms belongs to the first of
    /// them, its methods each to their own.
    string? FileOf(MemberInfo member) => member switch
    {
        MethodBase method when fileOfMethod.TryGetValue(method.MetadataToken, out var file) => file,
        MethodBase method when method.GetCustomAttribute<StateMachineAttribute>() is { } steps => FileOf(steps.StateMachineType),
        Type type => fileOfType.GetValueOrDefault(type.MetadataToken) ??
            (type.DeclaringType is { } around ? FileOf(around) : null),
        _ => FileOf(member.DeclaringType!),
    };

    /// <summary>
    /// Closures and state machines are nested types with unreadable names; the report names the
    /// class they were written in.
    /// </summary>
    static Type Outermost(Type type) => type.DeclaringType is { } around ? Outermost(around) : type;

    void ReadFiles()
    {
        // Fills both maps in two passes: methods with code lead to their files and through them to
        // their types, then the symbols' notes supply the types that have no such method.
        using var assembly = new PEReader(File.OpenRead(game.Location));
        Assert.True(assembly.TryOpenAssociatedPortablePdb(game.Location, File.OpenRead, out var symbols, out _),
            $"{game.Location} has no symbols beside it, which tell the source files.");
        using (symbols)
        {
            var (code, source) = (assembly.GetMetadataReader(), symbols!.GetMetadataReader());
            foreach (var handle in code.MethodDefinitions)
            {
                var document = source.GetMethodDebugInformation(handle).Document;
                // The document is nil for methods without lines, or with lines from more than one
                // file; NameOf gives null for sources outside the game. FileOf finds another way
                // for these.
                if (document.IsNil || NameOf(document) is not { } file) continue;
                fileOfMethod[MetadataTokens.GetToken(handle)] = file;
                // Called once per method, so a type with parts in several files is offered all of
                // them and Place picks one.
                Place(code.GetMethodDefinition(handle).GetDeclaringType(), file);
            }
            foreach (var handle in source.CustomDebugInformation)
            {
                var note = source.GetCustomDebugInformation(handle);
                if (source.GetGuid(note.Kind) != typesWithoutCode) continue;
                // The blob is a run of compressed integers up to its end, each the row number of
                // one document.
                var documents = source.GetBlobReader(note.Value);
                while (documents.RemainingBytes > 0)
                    if (NameOf(MetadataTokens.DocumentHandle(documents.ReadCompressedInteger())) is { } file)
                        Place((TypeDefinitionHandle)note.Parent, file);
            }

            string? NameOf(DocumentHandle document) =>
                InGame().Match(source.GetString(source.GetDocument(document).Name).Replace('\\', '/')) is
                    { Success: true } match ? match.Groups[1].Value : null;
        }

        void Place(TypeDefinitionHandle type, string file)
        {
            // The smaller pair wins, and false sorts before true: a part outside unused beats one
            // inside, whatever the rooms, and then the earlier room counts. With parts in home (6)
            // and board (3), the type belongs to board, in whichever order they come.
            var token = MetadataTokens.GetToken(type);
            if (!fileOfType.TryGetValue(token, out var known) ||
                (IsUnused(file), Array.IndexOf(rooms, RoomOf(file))).CompareTo(
                    (IsUnused(known), Array.IndexOf(rooms, RoomOf(known)))) < 0)
                fileOfType[token] = file;
        }
    }

    /// The compiler's note of the files of enums, interfaces and other types that have no code.
    static readonly Guid typesWithoutCode = new("932E74BC-DBA9-4478-8D46-0F32A7BAB3D3");

    /// <summary>
    /// Captures the path below src/game and leaves out obj, where generated sources lie. It expects
    /// forward slashes, so NameOf replaces backslashes first.
    /// </summary>
    [GeneratedRegex("/src/game/(?!obj/)(.+)$")]
    private static partial Regex InGame();
}
