/*
 * Tries the type helpers on a short line of classes, Animal, the abstract Bird and Hen, and
 * compares what they find in exact order.
 */
using Orvane.ExLib.Reflection;

namespace Lavafall.Framework.Tests.Helpers;

public class ReflectionTests
{
    class Animal { protected int legs; }
    abstract class Bird : Animal { protected int wings; }
    /// <summary>
    /// The constructor parameter leaves Hen without a default constructor, while Animal has the
    /// implicit one.
    /// </summary>
    class Hen(int eggs) : Bird { public int Eggs => eggs + legs + wings; }

    [Fact]
    public void Subclasses_are_found_in_our_assemblies()
    {
        // Animal itself is not in the result, and the abstract Bird drops out only in the second
        // call.
        Assert.Equal([typeof(Bird), typeof(Hen)], typeof(Animal).GetAllSubClass());
        Assert.Equal([typeof(Hen)], typeof(Animal).GetAllSubClassNoAbstract());
        Assert.Equal([typeof(Bird), typeof(Hen)], typeof(Animal).Subclasses());
        Assert.True(TypeExtensions.TryFindTypeByFullName("Orvane.Data", out _));
        Assert.False(TypeExtensions.TryFindTypeByFullName("Orvane.Nothing", out _));
    }

    [Fact]
    public void Members_come_from_the_whole_line_up_to_the_limit()
    {
        static string Names(IEnumerable<System.Reflection.FieldInfo> fields) =>
            string.Join(' ', new List<System.Reflection.FieldInfo>(fields).ConvertAll(field => field.Name));
        // A type's own fields come before those of its base. The limit type is left out itself, so
        // stopping at Animal loses legs.
        Assert.Equal("wings legs", Names(typeof(Bird).AllFields()));
        Assert.Equal("wings", Names(typeof(Bird).AllFields(typeof(Animal))));
        Assert.True(typeof(Animal).HasDefaultConstructor());
        Assert.False(typeof(Hen).HasDefaultConstructor());
    }
}
