/*
 * Chooses the arithmetic for T at run time: the static methods ask Operators<T>.Get for the
 * instance kept for that type, and Number<T> carries out the operation through INumber. A type
 * that Make does not list throws NotSupportedException on use.
 */
namespace Orvane.Query;

/// Arithmetic on a number whose type is only known as a type parameter. Sums wrap around.
public static class GenericOperators
{
    public static T Add<T>(T a, T b) => Operators<T>.Get().Add(a, b);
    public static bool GreaterThan<T>(T a, T b) => Operators<T>.Get().GreaterThan(a, b);
    public static bool Equals<T>(T a, T b) => Operators<T>.Get().Equals(a, b);
    /// <summary>
    /// Swaps the arguments of GreaterThan; a NaN on either side still gives false.
    /// </summary>
    public static bool LessThan<T>(T a, T b) => Operators<T>.Get().GreaterThan(b, a);
    public static double Divide<T>(T a, double b) => Operators<T>.Get().ToDouble(a) / b;

    /// A double is divided as it is; only the quotient is narrowed.
    public static float DivideFloat<T>(T a, float b) =>
        a is double ? (float)Divide(a, b) : Operators<T>.Get().ToFloat(a) / b;

    abstract class Operators<T>
    {
        /// <summary>
        /// Made once for each T. The compiler can't tell that Number&lt;int&gt;, say, is an
        /// Operators&lt;T&gt;, hence the cast at run time.
        /// </summary>
        static readonly Operators<T>? instance = Make() as Operators<T>;

        public static Operators<T> Get() => instance ?? throw new NotSupportedException("Nope");

        public abstract T Add(T a, T b);
        public abstract bool GreaterThan(T a, T b);
        public abstract bool Equals(T a, T b);
        public abstract double ToDouble(T a);
        public abstract float ToFloat(T a);

        /// <summary>
        /// The default value only serves to reveal the type. For reference and nullable types it is
        /// null, which ends in the last case.
        /// </summary>
        static object? Make() => default(T) switch
        {
            byte => new Number<byte>(),
            sbyte => new Number<sbyte>(),
            ushort => new Number<ushort>(),
            short => new Number<short>(),
            uint => new Number<uint>(),
            int => new Number<int>(),
            ulong => new Number<ulong>(),
            long => new Number<long>(),
            float => new Number<float>(),
            double => new Number<double>(),
            _ => null,
        };
    }

    sealed class Number<T> : Operators<T> where T : INumber<T>
    {
        /// <summary>
        /// As bytes, 200 and 100 add up to 44.
        /// </summary>
        public override T Add(T a, T b) => unchecked(a + b);
        public override bool GreaterThan(T a, T b) => a > b;
        public override bool Equals(T a, T b) => a == b;
        public override double ToDouble(T a) => double.CreateTruncating(a);
        // The widest unsigned integers reach single precision by way of double precision.
        public override float ToFloat(T a) => a is ulong ? (float)ToDouble(a) : float.CreateTruncating(a);
    }
}
